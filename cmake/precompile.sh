#!/bin/bash
# precompile.sh HEADER OUTPUT COMPILER FLAGS...
# Leaves beside the result what ccache compares: a digest of all that went in, the same in every worktree.
set -euo pipefail
header=$1 output=$2
shift 2
"$@" -x c++-header -Xclang -fno-pch-timestamp -fpch-instantiate-templates -MD -MF "$output.d" -MT "$output" "$header" -o "$output"
{ echo "$@" | sed 's/-I[^ ]*//g'; "$@" -x c++-header -E -P "$header"; } | sha256sum > "$output.sum"
