#!/bin/bash
# slot.sh COMMAND...: runs it once a core is free of the compilers of all worktrees.
slots=${TMPDIR:-/tmp}/build-slots-$UID
[[ -d $slots ]] || mkdir -p "$slots"
exec 8>"$slots/queue"
flock 8  # only the first in the queue keeps looking
cores=$(nproc)
while :; do
  for ((i = 0; i < cores; ++i)); do
    exec 9>"$slots/$i"
    flock -n 9 && exec "$@" 8>&-
  done
  sleep 0.05
done
