/*
 * Composes both file icons from one sheet outline, which takes its height and colours as
 * arguments, and lists the off-white marks after it.
 */
import { fixedIcon, inColor, line, solid, type Shape } from '#/components/icons/Icons/drawing';
import {
  COLOR_BLACK,
  COLOR_EXCEL,
  COLOR_EXCEL_FOLD,
  COLOR_OFF_WHITE,
  COLOR_PDF,
  COLOR_PDF_FOLD,
} from '#/theme';

/** A sheet of paper whose upper right corner is folded. */
const sheet = (height: number, color: string, fold: string): Shape[] => [
  inColor(
    color,
    solid(`M6 0h13l8 8v${height - 11}a3 3 0 0 1-3 3H6a3 3 0 0 1-3-3V3a3 3 0 0 1 3-3Z`),
  ),
  inColor(`${COLOR_BLACK}1A`, solid('M20 8h7v7Z')),
  inColor(fold, solid('M19 0l8 8h-6a2 2 0 0 1-2-2Z')),
];

export const PdfFileIcon = fixedIcon({
  grid: [30, 30],
  shapes: [
    ...sheet(30, COLOR_PDF, COLOR_PDF_FOLD),
    inColor(COLOR_OFF_WHITE, line('M9 14.5h8M9 19h12M9 23.5h12', 2)),
  ],
});

/**
 * This grid is one unit taller than the PDF one, and `sheet` must get the same height: its right
 * side then goes down 8 + 20 + 3 = 31 units.
 */
export const ExcelFileIcon = fixedIcon({
  grid: [30, 31],
  shapes: [
    ...sheet(31, COLOR_EXCEL, COLOR_EXCEL_FOLD),
    inColor(COLOR_OFF_WHITE, line('M11 14l8 10M19 14l-8 10', 2.5)),
  ],
});
