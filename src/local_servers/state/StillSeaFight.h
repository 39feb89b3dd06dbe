#pragma once

namespace sample {
// For the samples of pages that belong into a sea fight: its units in one moment, without its sea. They stay until the
// player logs out or travels.
void StillSeaFight();
}
