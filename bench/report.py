"""Runs the built benchmarks and prints a line for each figure: name, ours, the goal, the ratio, and ok or short."""
import json
import pathlib
import re
import subprocess
import sys

NANOSECONDS = {"ns": 1, "us": 1e3, "ms": 1e6, "s": 1e9}


def spelled(nanoseconds):
    unit = next(u for u, size in reversed(NANOSECONDS.items()) if nanoseconds >= size or u == "ns")
    return f"{nanoseconds / NANOSECONDS[unit]:.3g} {unit}"


class Bytes(float):
    """The figure of a benchmark that has a counter "figure_in_bytes", in place of its time."""


def figure_of(run):
    if "figure_in_bytes" in run:
        return Bytes(run["figure_in_bytes"])
    return run["real_time"] * NANOSECONDS[run["time_unit"]]


def measure(program, wanted):
    command = [program, "--benchmark_format=json", "--benchmark_repetitions=5", "--benchmark_min_time=0.1",
               "--benchmark_report_aggregates_only=true", f"--benchmark_filter={re.escape(wanted) or '.'}"]
    run = subprocess.run(command, capture_output=True, text=True)
    if run.returncode or not run.stdout.startswith("{"):
        if "Failed to match" not in run.stderr:
            print(run.stderr.strip(), file=sys.stderr)
        return {}
    return {figure["run_name"]: figure_of(figure)
            for figure in json.loads(run.stdout)["benchmarks"] if figure["aggregate_name"] == "median"}


def goals():
    """Lines of "NAME: 4 ms", or of "NAME: 1.2 x OTHER" for another benchmark's time."""
    for line in pathlib.Path("bench/goals.txt").read_text().splitlines():
        if ": " in line and not line.startswith("#"):
            name, goal = line.split(": ", 1)
            yield name, goal


def allowed(goal, figures):
    number, unit, *other = goal.split()
    return float(number) * (figures.get(other[0], 0) if unit == "x" else NANOSECONDS[unit])


figures = {}
for program in sorted(pathlib.Path("build/release").glob("bench_*")):
    if program.is_file():
        figures |= measure(program, sys.argv[1])
known = dict(goals())
short = False
for name, ours in figures.items():
    if isinstance(ours, Bytes):
        most = int(known.get(name, "0 B").split()[0])
        short |= ours > most
        print(f"{name:48} {ours:8.0f} B  {most:8} B         {'ok' if ours <= most else 'short'}")
        continue
    most = allowed(known[name], figures) if name in known else 0
    verdict = f"{spelled(most):>10}  {ours / most:5.2f}  {'ok' if ours <= most else 'short'}" if most else ""
    short |= bool(most) and ours > most
    print(f"{name:48} {spelled(ours):>10}  {verdict}".rstrip())
if sys.argv[1] in "PageOpens PageStands":
    command = ["build/release/client", "--time-pages", "--log", "errors"]
    for line in subprocess.run(command, capture_output=True, text=True).stdout.splitlines():
        if line.startswith("Page") and sys.argv[1] in line:
            print(line)
            short |= line.endswith("short")
sys.exit(short)
