LYRWorkButtonHeader.CurrentWorkbench.Icon.Normal = tools
