# Writes each file that a page shows (its path in bold, then its text) below the folder `out`.
/^\*\*`.*`\*\*$/ { file = out "/" substr($0, 4, length($0) - 6); next }
/^```/ {
  if (writing) { close(file); file = "" }
  writing = !writing && file != ""
  if (writing) { folder = file; sub("/[^/]*$", "", folder); system("mkdir -p '" folder "'"); printf "" > file }
  next
}
writing { print > file }
