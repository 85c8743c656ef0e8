LYRAfrStatusBarHdr.LYRAfrRAZBarHomeHdr.Icon.Normal = go-home
LYRAfrStatusBarHdr.AfrCmpRAZBarUserHdr.Icon.Normal = user-identity
LYRAfrStatusBarHdr.LYRAfrTopBarHelpHdr.Icon.Normal = help-browser
LYRAfrStatusBarHdr.LYRAfrTOLVCOMPASSHdr.Icon.Normal = internet-web-browser
