export const scannerTexts = {
  en: {
    allow:
      'In this module we will access to your camera for scanning barcodes. This barcodes will help you to find items and add to your cart. Please allow camera permission. Thank you',
    click_here: 'If cannot scan, please click here and scan again',
    with_camera: 'Scan with the camera',
    with_device: 'Scan with a barcode scanner',
    items_found: '@count ITEMS FOUND',
    scan_remark: 'Do you with to scan any remark?\nE.g: Serial number / batch ID / store location',
    remark_scanned: 'Scanned remark. Proceed to next item?',
    next_is_remark: 'Now scan the remark of',
  },
  zh: {
    allow: '此功能使用相机扫描条码，帮助您找到产品并加入购物车。请允许使用相机，谢谢。',
    click_here: '如果无法扫描，请点击这里再扫一次',
    with_camera: '用相机扫描',
    with_device: '用扫描枪扫描',
    items_found: '@count 个产品',
    scan_remark: '要扫描备注吗？\n例如：序列号 / 批号 / 仓库位置',
    remark_scanned: '备注已扫描。继续下一个产品吗？',
    next_is_remark: '现在请扫描备注：',
  },
} as const;
