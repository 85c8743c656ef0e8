LYRCommandHeaderForInsert.Object.Icon.Normal = application-x-object
