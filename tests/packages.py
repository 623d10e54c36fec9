"""Checks that packages.txt provides every QML module that a screen imports, and every program that a test calls. A missing
package would otherwise only be noticed on a new machine."""

import re
import shutil
import subprocess
import sys
from pathlib import Path

project = Path(__file__).resolve().parent.parent


def output(*command):
    return subprocess.run(command, capture_output=True, text=True, check=True).stdout


def found(pattern, folder, files):
    return {name for file in (project / folder).rglob(files) for name in re.findall(pattern, file.read_text(), re.M)}


def with_what_they_need(modules, folder):
    known = set()
    while modules := modules - known:
        known |= modules
        modules = {name for module in modules
                   for name in re.findall(r"^(?:depends|import) (\S+)", qmldir(folder, module).read_text(), re.M)}
    return known


def qmldir(folder, module):
    return folder / module.replace(".", "/") / "qmldir"


if not shutil.which("dpkg"):
    sys.exit(77)

listed = re.sub("#.*", "", (project / "packages.txt").read_text()).split()
hidden = [f"--no-{kind}" for kind in ("recommends", "suggests", "conflicts", "breaks", "replaces", "enhances")]
installed = set(re.findall(r"^[\w.+-]+", output("apt-cache", "depends", "--recurse", "--installed", *hidden, *listed), re.M))

folder = Path(output("qmake6", "-query", "QT_INSTALL_QML").strip())
modules = found(r"^import ([A-Z][\w.]*)", "src/ui", "*.qml") - {"Korvane"}
programs = found(r'popen\("(\w+)', "tests", "*.cpp") | {"dbus-daemon", "xvfb-run"}
needed = {module: qmldir(folder, module) for module in with_what_they_need(modules, folder)}
needed |= {program: Path("/usr/bin", program).resolve() for program in programs}

missing = []
for name, file in sorted(needed.items()):
    owner = output("dpkg", "-S", str(file)).split(":")[0]
    if owner not in installed:
        missing.append(f"{name} requires package {owner}")
print(*missing or [f"packages.txt covers {', '.join(sorted(needed))}"], sep="\n")
sys.exit(bool(missing))
