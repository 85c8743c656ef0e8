LYRPLMConnectedHeader.RAZNew.Icon.Normal = document-new
LYRPLMConnectedHeader.RAZNew.Accelerator = Ctrl+N
