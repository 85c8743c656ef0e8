LYRPrintPermanentHeader.Album.Icon.Normal = image-x-generic
LYRPrintPermanentHeader.Capture.Icon.Normal = camera-photo
LYRPrintPermanentHeader.Video.Icon.Normal = camera-video
LYRPrintPermanentHeader.AfrLightCaptureHdr.Icon.Normal = camera-photo
