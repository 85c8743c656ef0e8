LYRWorkButtonHeader.CurrentWorkbench.Icon.Normal = applications-engineering
