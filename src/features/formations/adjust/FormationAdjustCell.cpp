/*
 * Draws one place of a formation: its ground, texts, add button and hero model. Initialize must
 * come first, because it creates the model loader without which ShowModel does nothing; after that
 * each SetData redraws the whole cell. Presses and drags are not decided here but passed to the
 * owning FormationPlaces, together with this cell or its position.
 */
#include "features/formations/adjust/FormationAdjustCell.h"

#include "base/Cells.h"
#include "data/heroes/HeroData.h"
#include "engine/input/PointerEvent.h"
#include "features/formations/adjust/FormationPlaces.h"
#include "queries/TableHeroModelDisplayOffsetBlo.h"
#include "queries/TableSailorModelBlo.h"

using enum FormationSubAdjustCellState;

static Class<FormationAdjustCell> formationAdjustCellEntry{"FormationAdjustCell"};

void FormationAdjustCell::Initialize(FormationPlaces& owner, LoadEventManager& loads, int position) {
  constexpr float unitsOfMetre = 68, flatness = 0.36f;
  places = owner;
  pos = position;
  // Squeezed to 36 percent of its height, the plate looks like ground seen at a slant.
  tipImage->node.SetLocalScale({1, flatness, 1});
  modelTransform->SetLocalScale(Vec3::one * unitsOfMetre);
  modelTransform->SetLocalEuler({0, 90, 0});  // towards the opponents, half turned to the player
  const Callback<void()> onLoaded{this, &FormationAdjustCell::OnModelLoaded};
  // A repeated Initialize keeps the loader that is already there.
  if (!model) model.emplace(*modelTransform, loads, "ladder", onLoaded);
  model->ResetModelLayer(layers::UI);
  SetData({});
}

void FormationAdjustCell::UnInitialize() {
  if (model) model->UnloadModel();
  model.reset();
  // Lets go of the hero without redrawing, as the loader is gone by now.
  content = {};
}

int FormationAdjustCell::HeroId() const { return content.hero ? content.hero->heroId : 0; }
bool FormationAdjustCell::IsActiveCell() const { return content.state == Normal || content.state == Empty; }

void FormationAdjustCell::SetData(Content value) {
  content = std::move(value);
  // Every new content also clears a drag mark.
  SetSpriteType(Plain);
  tipImage.SetActive(IsActiveCell());
  addBtn.SetActive(content.state == Empty && content.offersHeroes);
  lockedObj.SetActive(!content.lockedText.empty());
  LockedTxt = content.lockedText;
  nameText = content.hero ? std::string(content.hero->GetHeroName()) : "";
  nameBoard->Refresh(content.playerId);
  // Reads what Refresh has just decided, so it has to follow it.
  nameText.SetActive(!nameBoard->node.Active());  // a team knows its heroes by their owners
  ShowModel();
}

void FormationAdjustCell::ShowModel() {
  if (!model) return;
  const int fashionId = content.hero ? content.hero->GetFashionId() : 0;
  const auto* row = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(HeroId(), fashionId);
  const auto* display = row ? TableHeroModelDisplayOffsetBlo::GetTableHeroModelDisplayOffset(row->ModelId) : nullptr;
  std::vector<std::string> hidden;
  // Lists the skin parts to hide for this model; ids without a table row are skipped.
  for (const int skinId : Numbers(FieldOr(display, &TableHeroModelDisplayOffset::formationArrayMSBlackList, ""))) {
    if (const auto* skin = TableSailorModelBlo::GetTableSailorModelSkin(skinId)) hidden.emplace_back(skin->MSName);
  }
  model->SetModelSkilBlackList(std::move(hidden));
  model->SetData(HeroId(), fashionId);
  model->LoadModel();
  // Without a row or with a scale of 0 the model's scale is left alone.
  const float scale = FieldOr(display, &TableHeroModelDisplayOffset::formationArrayScale, 0);
  if (scale > 0) model->SetModelScale(Vec3::one * scale);
}

void FormationAdjustCell::SetSpriteType(int mark) {
  using enum theme::Paint;
  // Indexed by Mark, so the order must stay Plain, Source, Target.
  static constexpr theme::Paint paints[] = {Well, FilledBlue, FilledGold};
  if (const auto* paint = At(paints, mark)) tipImage = *paint;
}

void FormationAdjustCell::OnFrame() {
  if (model) model->Update();
}

void FormationAdjustCell::Choose() {
  if (places) places->OnFormationItemClick(pos);
}
void FormationAdjustCell::OnClick(PointerEvent& event) {
  // Letting go after a drag must not count as choosing the place.
  if (!event.dragging) Choose();
}
void FormationAdjustCell::OnBeginDrag(PointerEvent&) {
  if (places) places->BeginDrag(*this);
}
void FormationAdjustCell::OnDrag(PointerEvent& event) {
  if (places) places->Drag(*this, event);
}
void FormationAdjustCell::OnEndDrag(PointerEvent& event) {
  if (places) places->EndDrag(*this, event);
}
