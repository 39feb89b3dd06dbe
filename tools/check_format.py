"""Whether all code has the form of .clang-format.  tools/check_format.py --mend gives it that form."""
import os
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

files = [str(file) for folder in ("bench", "cmake", "src", "tests", "tools")
         for file in Path(folder).rglob("*.*") if file.suffix in (".h", ".cpp")]
mends = "--mend" in sys.argv
options = ["-i"] if mends else ["--dry-run", "--ferror-limit=1"]


def run(some):
    return subprocess.run(["clang-format-19", *options, *some], text=True, stderr=subprocess.PIPE, check=True).stderr


with ThreadPoolExecutor(os.cpu_count()) as pool:
    found = "".join(pool.map(run, [files[i:i + 100] for i in range(0, len(files), 100)]))
wrong = sorted({line.split(":")[0] for line in found.splitlines() if "[-Wclang-format-violations]" in line})
if wrong:
    print("Not in the form of .clang-format:", *wrong, "Mend them: python3 tools/check_format.py --mend", sep="\n  ")
sys.exit(bool(wrong))
