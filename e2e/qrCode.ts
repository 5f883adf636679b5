import type { Page } from 'playwright-core';
import decode from 'qr/decode.js';

/** Reads the only QR code in a picture, as a phone's camera would. Without one, this throws an error. */
async function readPicture(page: Page, picture: Buffer): Promise<string> {
  const { width, height, colours } = await page.evaluate(
    async (address) => {
      const image = await createImageBitmap(await (await fetch(address)).blob());
      const canvas = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
      canvas.drawImage(image, 0, 0);
      const { data } = canvas.getImageData(0, 0, image.width, image.height);
      return { width: image.width, height: image.height, colours: Array.from(data) };
    },
    `data:image/png;base64,${picture.toString('base64')}`,
  );
  return decode({ width, height, data: Uint8Array.from(colours) });
}

/** Points another phone's camera at this phone's screen, until a QR code is there. */
export async function scanScreen(page: Page): Promise<string> {
  for (let tries = 0; tries < 100; tries += 1) {
    try {
      return await readPicture(page, await page.screenshot());
    } catch {
      await page.waitForTimeout(100);
    }
  }
  throw new Error('No QR code is on the screen');
}

/** Presses "Скачать", and reads the QR code in the file that the investor gets. */
export async function scanSavedFile(page: Page): Promise<string> {
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Скачать' }).tap(),
  ]);
  const chunks: Buffer[] = [];
  for await (const chunk of await download.createReadStream()) {
    chunks.push(chunk as Buffer);
  }
  return readPicture(page, Buffer.concat(chunks));
}
