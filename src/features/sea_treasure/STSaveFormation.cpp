/*
 * Writes the line-up as one line of text, with the time of saving under a second key, and reads it
 * back. The separators are nested: ; around , around - around & around !, and reading splits in
 * that same order. The saved time lets SeaTreasureCtrl judge whether the copy it holds is still
 * the saved one.
 */
#include "features/sea_treasure/STSaveFormation.h"

#include "base/Text.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "framework/storage/DataSave.h"
#include "framework/time/ServerTimerTool.h"

// With the player's id in the key, two accounts on one device keep separate line-ups.
static std::string FormationKey() { return fmt::format("HideTreasureFormation{}", Me().playerId); }

// Hero 101 at place 2 with piece 5 of id 600010 becomes "101-2-5!600010". The second dash stays
// even without pieces. No number may be negative, since its minus sign would read as a separator.
static std::string TextOf(const msg::HideTreasureFormationItem& item) {
  std::vector<std::string> pieces;
  for (const auto& equip : item.equipIdList) {
    pieces.push_back(fmt::format("{}!{}", int64_t{equip->guid}, int32_t{equip->equipId}));
  }
  return fmt::format("{}-{}-{}", int32_t{item.heroId}, int32_t{item.battlePos}, text::Join(pieces, "&"));
}

void STSaveFormation::SetFormation(const msg::HideTreasureFormation& formation) {
  std::vector<std::string> items;
  for (const auto& item : formation.formationItemList) items.push_back(TextOf(*item));
  DataSave::Instance().SetValue(FormationKey(),
                                fmt::format("{};{};{};{}", int32_t{formation.formationId}, text::Join(items, ","),
                                            int32_t{formation.autoSkillReleaseType}, int32_t{formation.shipId}));
  // Stamps the present time and leaves the timestamp inside the given formation as it was.
  UpdateTimestamp(ServerTimerTool::ClientUtcJavaTime());
}

void STSaveFormation::UpdateTimestamp(int64_t time) {
  DataSave::Instance().SetValue(FormationKey() + "Time", std::to_string(time));
}

int64_t STSaveFormation::GetFormationTimestamp() {
  return text::Parse<int64_t>(DataSave::Instance().GetValue(FormationKey() + "Time", "0")).value_or(0);
}

// What is damaged reads as 0, and then nobody has that hero or piece.
template <class T>
static T NumberIn(std::string_view text) {
  return text::Parse<T>(text).value_or(T());
}

static msg::HideTreasureFormationItem ItemOf(const std::vector<std::string_view>& parts) {
  msg::HideTreasureFormationItem item{.heroId = NumberIn<int32_t>(parts[0]), .battlePos = NumberIn<int32_t>(parts[1])};
  for (const auto piece : text::Split(parts[2], "&")) {
    const auto equip = text::Split(piece, "!");
    // Skips a damaged piece, and also the empty text of a hero who carries nothing.
    if (equip.size() != 2) continue;
    item.equipIdList.push_back(msg::HideTreasureEquip{NumberIn<int64_t>(equip[0]), NumberIn<int32_t>(equip[1])});
  }
  return item;
}

msg::Ref<msg::HideTreasureFormation> STSaveFormation::GetFormation() {
  const std::string saved = DataSave::Instance().GetValue(FormationKey(), "");
  if (saved.empty()) return nullptr;
  msg::HideTreasureFormation formation;
  const auto parts = text::Split(std::string_view(saved), ";");
  // Text of the wrong shape gives a blank line-up, not a null one, so a caller's null check
  // doesn't catch it.
  if (parts.size() != 4) return formation;
  formation.formationId = NumberIn<int32_t>(parts[0]);
  for (const auto item : text::Split(parts[1], ",")) {
    const auto fields = text::Split(item, "-");
    if (fields.size() == 3) formation.formationItemList.push_back(ItemOf(fields));
  }
  formation.autoSkillReleaseType = NumberIn<int32_t>(parts[2]);
  formation.shipId = NumberIn<int32_t>(parts[3]);
  // Gives the copy the saved time, so that Formation() finds the two equal and doesn't read the
  // text again.
  formation.timestamp = GetFormationTimestamp();
  return formation;
}
