/*
 * Fills a fixed row of places from the holes of a piece and lights the arrow whose index is
 * marked; -1 matches none.
 */
#include "features/equipment/refine/holes/HoleStrip.h"

#include "base/Find.h"
#include "data/heroes/EquipData.h"
#include "engine/templates/Class.h"

static Class<HoleStrip> holeStripEntry{"HoleStrip"};

void HoleStrip::Show(const EquipData& piece, int marked) {
  for (int i = 0; i < gems.Count(); ++i) gems[i].SetHoleSate(i, At(piece.holes, i), &piece);
  for (int i = 0; i < arrows.Count(); ++i) arrows[i].SetActive(i == marked);
}

template ClassInfo& ClassInfo::Of<HoleStrip>();
