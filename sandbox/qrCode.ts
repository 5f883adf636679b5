import { crc32, deflateSync } from 'node:zlib';

import encode from 'qr';

import { Content } from './routing';

/** Pixels on a side of the code's smallest squares. */
const SCALE = 8;

/** The white edge that scanners need, in those squares. */
const EDGE = 4;

function chunk(type: string, data: Buffer): Buffer {
  const named = Buffer.concat([Buffer.from(type), data]);
  const [length, checksum] = [Buffer.alloc(4), Buffer.alloc(4)];
  length.writeUInt32BE(data.length);
  checksum.writeUInt32BE(crc32(named));
  return Buffer.concat([length, named, checksum]);
}

/** Draws a text as a QR code. It is a PNG, because phones show no SVG and can't keep one among their photos. */
export function drawQrCode(text: string): Content {
  const rows = encode(text, 'raw', { scale: SCALE, border: EDGE });
  const size = Buffer.alloc(4);
  size.writeUInt32BE(rows.length);
  // Eight bits for each pixel, which are shades of grey. The 0 before each row says that it comes as it is.
  const header = Buffer.concat([size, size, Buffer.from([8, 0, 0, 0, 0])]);
  const pixels = rows.map((row) => Buffer.from([0].concat(row.map((dark) => (dark ? 0 : 255)))));
  return new Content(
    'image/png',
    Buffer.concat([
      Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
      chunk('IHDR', header),
      chunk('IDAT', deflateSync(Buffer.concat(pixels))),
      chunk('IEND', Buffer.alloc(0)),
    ]),
  );
}
