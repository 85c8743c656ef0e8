LYRPLMConnectedHeader.RAZNew.Icon.Normal = document-new
LYRPLMConnectedHeader.RAZNew.Accelerator = Ctrl+N
LYRPLMConnectedHeader.RAZNew.LongHelpId = File.New
