"""Checks that each folder of src/ only includes folders above it in the source tree of docs/architecture.md. This rules out
circular dependencies, so that a folder can be read, changed and tested without those that build on it."""

import re
import sys
from pathlib import Path

project = Path(__file__).resolve().parent.parent
tree = re.search(r"^src/\n((?:  .*\n)+)", (project / "docs/architecture.md").read_text(), re.M)[1]
order = re.findall(r"^  ([\w/]+)/ ", tree, re.M)
source = project / "src"

wrong = []
for file in sorted([*source.rglob("*.h"), *source.rglob("*.cpp")]):
    here = file.parent.relative_to(source).as_posix()
    if here == ".":
        continue  # these files assemble the game
    if here not in order:
        wrong.append(f"{file.relative_to(project)}: {here}/ is missing in the folder tree of docs/architecture.md")
        continue
    for name in re.findall(r'^#include "([^"]+)/[^/"]+"', file.read_text(), re.M):
        if name in order and order.index(name) > order.index(here):
            wrong.append(f"{file.relative_to(project)}: {here}/ must not include {name}/, which comes after it in docs/architecture.md")
print(*wrong or [f"in order: {' '.join(order)}"], sep="\n")
sys.exit(bool(wrong))
