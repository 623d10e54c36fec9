"""Checks that every text of the game has a Persian translation. Otherwise, it would be shown in English.

    translations.py LUPDATE    the program of Qt that collects the texts
"""

import shutil
import subprocess
import sys
import tempfile
from pathlib import Path
from xml.etree import ElementTree

project = Path(__file__).resolve().parent.parent
with tempfile.TemporaryDirectory() as folder:
    texts = shutil.copy(project / "assets/texts/qml_fa.ts", folder)
    subprocess.run([sys.argv[1], "-silent", "-no-obsolete", project / "src/ui", "-ts", texts], check=True, stderr=subprocess.DEVNULL)
    missing = [message.findtext("source") for message in ElementTree.parse(texts).iter("message")
               if message.find("translation").get("type") == "unfinished"]
if missing:
    sys.exit("Not translated in assets/texts/qml_fa.ts, to which `ninja -C build/game words` adds new texts:\n" + "\n".join(missing))
