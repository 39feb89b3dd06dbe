/*
 * Ties the body of a hero on show to the kit above it, which does its loading, and makes its
 * models SceneModelCells.
 */
#include "battle/hero_show/SceneHeroCell.h"

#include "battle/hero_show/SceneHeroShowKit.h"
#include "battle/hero_show/SceneModelCell.h"

LoadEventManager& SceneHeroCell::Loads() const { return SceneHeroShowKit::LoadsAbove(node); }
ModelCell& SceneHeroCell::AddCellTo(Node& place) const { return place.Add<SceneModelCell>(); }

void SceneHeroCell::LoadDefaultModel(int modelId) {
  SetDefaultModelId(modelId);
  LoadDefaultModelCell();
}
