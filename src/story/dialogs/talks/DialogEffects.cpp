/*
 * Reads the effects column of a cell, starts what it lists and keeps each effect for its number of
 * cells. Play parses the whole text before it starts anything, looks up an anchor on the stage or
 * on an actor, and stores what was started in playing. AreShown, Age and Clear work on that list:
 * Age has to be called once per cell, before the Play of the new one, and Clear ends them all.
 */
#include "story/dialogs/talks/DialogEffects.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "engine/layout/Rect.h"
#include "story/dialogs/actors/DialogActor.h"
#include "story/dialogs/talks/DialogStage.h"

namespace {
// An end without a separator behind it and one with it are the same.
std::vector<std::string_view> FieldsOf(std::string_view text, std::string_view separator) {
  auto fields = text::Split(text, separator);
  // Just one empty end is dropped: "a;b;" gives two pieces, while "a;;b" keeps its empty middle,
  // which TryParse then refuses. Empty text gives no pieces at all.
  if (!fields.empty() && fields.back().empty()) fields.pop_back();
  return fields;
}

// Plain digits, one point and a leading minus: what else a number may look like is a mistake here.
std::optional<float> ReadPlainNumber(std::string_view text) {
  // This keeps out forms such as 1e3 or inf; whether points and minus signs stand in the right
  // place is left to Parse.
  const bool isPlain = text.find_first_not_of("0123456789.-") == text.npos;
  return isPlain ? text::Parse<float>(text) : std::nullopt;
}

std::optional<Vec3> ReadOffset(std::string_view text) {
  // No text means no offset and is valid, whereas "10,20" has too few fields and makes the entry
  // wrong.
  if (text.empty()) return Vec3();
  const auto fields = text::Split(text, ",");
  if (fields.size() != 3) return {};
  const auto x = ReadPlainNumber(fields[0]), y = ReadPlainNumber(fields[1]), z = ReadPlainNumber(fields[2]);
  return x && y && z ? std::optional(Vec3{*x, *y, *z}) : std::nullopt;
}

// Where it belongs; none where there is no such actor, or no such bone.
Node* AnchorOf(const DialogCompositePosObjData& data, DialogStage& stage) {
  if (data.anchorId.empty()) return &stage.node;
  // Slots are written from 1, so "2" means slot 1. Text that is no number becomes 0 and thus slot
  // -1, which holds no actor.
  DialogActor* actor = stage.ActorAt(text::ParseOr(data.anchorId, 0) - 1);
  Node* shown = actor && actor->IsReady() ? actor->ActorObj() : nullptr;
  return shown && !data.boneId.empty() ? shown->FindDeep(data.boneId) : shown;
}
}

std::optional<DialogCompositePosObjData> DialogCompositePosObjData::TryParse(std::string_view text) {
  const auto fields = FieldsOf(text, "#");
  // Fields missing at the end read as empty. "100#0,50,0#2##3" is effect 100, moved by 50 in y, on
  // the second actor without a bone, for three cells; "100" alone sits on the stage for one cell.
  const auto field = [&](size_t i) { return i < fields.size() ? fields[i] : std::string_view(); };
  const auto offset = ReadOffset(field(1));
  const auto lifetime = field(4).empty() ? std::optional(1) : text::Parse<int>(field(4));
  if (field(0).empty() || !offset || !lifetime) return {};
  return DialogCompositePosObjData{std::string(field(0)), *offset,   std::string(field(2)),
                                   std::string(field(3)), *lifetime, std::string(field(5))};
}

std::optional<std::vector<DialogCompositePosObjData>> DialogCompositePosObjData::TryParseAll(std::string_view text) {
  std::vector<DialogCompositePosObjData> all;
  for (const auto piece : FieldsOf(text, ";")) {
    auto data = TryParse(piece);
    if (!data) return {};
    all.push_back(std::move(*data));
  }
  return all;
}

std::string DialogCompositePosObjData::ToDataString() const {
  // Offsets are rounded to two decimals, so 1.234 comes back as 1.23. A plain effect "100" is
  // written as "100####1#", which TryParse reads as the same data.
  const std::string place = offset == Vec3() ? "" : fmt::format("{:.2f},{:.2f},{:.2f}", offset.x, offset.y, offset.z);
  return fmt::format("{}#{}#{}#{}#{}#{}", entityId, place, anchorId, boneId, dialogLifetime, args);
}

void DialogEffects::Play(std::string_view effectArgs, DialogStage& stage) {
  const auto all = DialogCompositePosObjData::TryParseAll(effectArgs);
  if (!all) return;
  for (const auto& data : *all) {
    const auto id = text::Parse<int>(data.entityId);
    // An id that is no number, or an anchor that is not found, costs only this effect and not the
    // others in the list.
    Node* anchor = id ? AnchorOf(data, stage) : nullptr;
    if (!anchor) continue;
    // The offset is copied because the callback may run when the parsed list is gone.
    const auto place = [offset = data.offset](Node* shown) {
      if (!shown) return;
      shown->SetLayerBelow(layers::UI);
      if (shown->rect) {
        shown->rect->SetAnchored3D(offset);
      } else {
        shown->SetLocalPosition(offset);
      }
    };
    auto effect =
        CommonEffectManager::Instance().PlayEffectImmediate(static_cast<CommonEffectResId>(*id), anchor, place);
    // A lifetime of 0 or less counts as 1, so the effect lasts until the next Age.
    if (effect) playing.push_back({std::move(effect), std::max(data.dialogLifetime, 1)});
  }
}

bool DialogEffects::AreShown() const {
  // This relies on the order of the status values. Effects kept from earlier cells are asked too,
  // and an empty list counts as shown.
  return std::ranges::all_of(
      playing, [](const Playing& one) { return one.effect->GetCommonEffectStatus() >= CommonEffectStatus::Playing; });
}

void DialogEffects::Age() {
  std::erase_if(playing, [](Playing& one) {
    // An effect for two cells drops to 1 at the next cell and stays, then to 0 at the one after
    // and is cleared.
    if (--one.cells > 0) return false;
    one.effect->Clear();
    return true;
  });
}

void DialogEffects::Clear() {
  // The list is already empty while the effects are being cleared.
  for (const Playing& one : std::exchange(playing, {})) one.effect->Clear();
}
