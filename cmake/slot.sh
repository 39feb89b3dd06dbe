#!/bin/bash
# slot.sh COMMAND...: runs it once a core is free of the compilers of all worktrees.
slots=${TMPDIR:-/tmp}/build-slots-$UID
cores=$(nproc)
if (($(nice) > 0)); then  # a build that gives way to the others would hold their places for long
  slots+=-nice
  cores=$(((cores + 1) / 2))
fi
[[ -d $slots ]] || mkdir -p "$slots"
exec 8>"$slots/queue"
flock 8  # only the first in the queue keeps looking
while :; do
  for ((i = 0; i < cores; ++i)); do
    exec 9>"$slots/$i"
    flock -n 9 && exec "$@" 8>&-
  done
  sleep 0.05
done
