#!/bin/bash
# file port seeds...
f=$1; port=$2; shift 2
for s in "$@"; do SEED=$s P=$port timeout 260 node $f > /tmp/h/x3/t/$(basename $f .mjs)-$s.log 2>&1; done
