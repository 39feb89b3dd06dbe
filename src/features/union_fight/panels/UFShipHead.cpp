/*
 * Fills the plate over a ship and keeps it up to date. SetData stores the player's id and camp,
 * which the later calls depend on: the id decides which events concern this head, and the camp
 * picks the pictures, colours and kill effect. After that the property events refresh health,
 * kills and dives, while the buff event rebuilds the row of icons, whose items then run their own
 * countdown each frame.
 */
#include "features/union_fight/panels/UFShipHead.h"

#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/Theme.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/union_sea_fight.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "tables/TableUSFBuff.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"
#include "ui/progress/ProgressBar.h"
#include "ui/texts/UGUIOutline.h"
#include "ui/tweens/UGUITweens.h"

namespace {
Class<UFShipHeadBuffListItem> shipHeadBuffItemEntry{"UFShipHeadBuffListItem"};
Class<UFShipHead> shipHeadEntry{"UFShipHead"};

// The plate colour is the fallback for nameBgStr and hpBarImage, used where the part cannot show
// the picture.
struct CampLook {
  Color plate, nameOutLineColor, killNumColor;
  std::string_view killIconImage, nameBgStr, hpBarImage;
};
constexpr CampLook blueLook{.plate = theme::Lagoon,
                            .nameOutLineColor = theme::Rgb(0x002B3D),
                            .killNumColor = Color32(0xA7, 0xD7, 0xFF, 0xDC),
                            .killIconImage = "UI_gonghui_war_liansha",
                            .nameBgStr = "UI_gonghui_war_mingzidi_blue",
                            .hpBarImage = "UI_battle_zhandoutiao8"};
constexpr CampLook redLook{.plate = theme::Bad,
                           .nameOutLineColor = theme::Rgb(0x67080A),
                           .killNumColor = Color32(0, 0xFF, 0xFF, 0xFF),
                           .killIconImage = "UI_gonghui_war_liansha1",
                           .nameBgStr = "UI_gonghui_war_mingzidi_red",
                           .hpBarImage = "UI_unionbattle_xuetiao2"};

// False where the part has no atlas with that picture, and so keeps its plain look.
bool ShowCampPicture(Node& part, std::string_view spriteName) {
  auto* kit = part.Get<GroupSpriteKit>();
  if (!kit || !kit->SpriteExists(spriteName)) return false;
  kit->SetSpriteName(spriteName);
  return true;
}

// Counts whole characters rather than bytes, so a name is not cut inside a multi-byte letter.
// "Alexander" becomes "Ale...", while "Bob" stays as it is because nothing is left over.
std::string ShortenedName(std::string_view name) {
  std::string_view rest = name;
  for (int letter = 0; letter < 3 && !rest.empty(); ++letter) text::TakeCharacter(rest);
  return fmt::format("{}{}", name.substr(0, name.size() - rest.size()), rest.empty() ? "" : "...");
}

// The table row is tested first, since a buff of an unknown kind has none. UpdateBuffList relies
// on this filter when it reads the icon from the row.
bool HasIcon(const UFBuffLocal& buff) {
  return buff.tableData && !buff.tableData->icon.empty() && !UnionFightCommonMethod::IsInstantBuff(buff.buffInfo);
}
}

void UFShipHeadBuffListItem::SetData(const msg::USFClientBuffInfo& buff, std::string_view icon) {
  node.SetName(fmt::format("buffItem_{}", buff.guid));
  _buffIconTextureKit = icon;
  totalTime = buff.totalTime;
  expiredTime = buff.expiredTime;
  // A buff without a total time does not run out, so it gets no cover, and OnFrame leaves it
  // alone.
  _buffCdMask.SetActive(totalTime > 0);
  // The blink is held back here until OnFrame finds that enough of the time is spent.
  _buffCdAlphaTweener->StopAt(1);
}

void UFShipHeadBuffListItem::OnFrame() {
  if (totalTime <= 0) return;
  // The share of time that is gone: with a total of 10000 and 2500 left it is 0.75. The clamp
  // holds it at 1 once the end has passed, as the item stays until the list is shown anew.
  const float spent = Clamp01(1 - static_cast<float>(expiredTime - ServerTimerTool::CurrentUTCJavaTime()) / totalTime);
  _buffCdMask->SetFill(spent);
  if (spent > TableConfig::unionFightTweenAlphaEnableThreshold) _buffCdAlphaTweener->SetEnabled(true);
}

void UFShipHead::DoRegisterHandlers() {
  // Both events carry a player and need the same refresh, so they share one handler.
  for (const auto event : {CommonEvent::UF_PlayerPropChange, CommonEvent::UF_Self_Data_Change}) {
    handlers.On(event, [this](UnionFightPlayer* player) { OnPlayerChange(player); });
  }
  handlers.On(CommonEvent::UF_PlayerBuffChange, [this](UnionFightPlayer* player) { OnBuffChange(player); });
}

void UFShipHead::DoOpen(const Any& args) {
  // Other arguments leave the head unfilled until SetData is called directly.
  if (args.Is<UFShipHeadArgs>()) SetData(args.Get<UFShipHeadArgs>());
}

void UFShipHead::SetData(const UFShipHeadArgs& args) {
  campType = args.camp;
  playerId = args.uid;
  const bool isOwn = playerId == Me().playerId;
  m_SelfPos.SetActive(isOwn);
  // A negative number hides the text, so the head of another player starts without a dive count.
  SetDiveNum(isOwn ? args.diveNumber : -1);
  // There is no look for the neutral camp, so its head is done here, before the name, kills and
  // health are set.
  if (IsNeutral()) return;
  const CampLook& look = IsRed() ? redLook : blueLook;
  if (!ShowCampPicture(m_NameBg->node, look.nameBgStr)) m_NameBg->SetColor(look.plate);
  if (!ShowCampPicture(m_HpImage->node, look.hpBarImage)) m_HpImage->SetColor(look.plate);
  ShowCampPicture(*m_KillIcon, look.killIconImage);
  m_KillNum->SetColor(look.killNumColor);
  // Adds the outline if the name's node has none yet.
  m_PlayerName->node.GetOrAdd<UGUIOutline>().SetEffectColor(look.nameOutLineColor);
  m_PlayerName = ShortenedName(args.playerName);
  SetKillNum(args.killNum);
  SetShipHpVisible(isOwn);
  SetShipHpValue(args.hp);
}

void UFShipHead::SetKillNum(int kills) {
  m_Attack.SetActive(kills > 0);
  m_KillNum = kills;
  // Each comparison that holds adds one: 0 to 2 kills give grade 1, 3 or 4 give 2, 5 to 9 give 3,
  // and 10 or more give 4. Seven kills in the blue camp thus end in "blue_3".
  const int grade = 1 + (kills >= 3) + (kills >= 5) + (kills >= 10);
  m_Flag_Icon = fmt::format("UI_gonghui_war_icon_{}_{}", IsNeutral() ? "" : IsRed() ? "red" : "blue", grade);
}

void UFShipHead::SetDiveNum(int dives) {
  SetDiveNumVisible(dives >= 0);
  // Zero is still shown; only a negative count leaves the old text in place, hidden.
  if (dives >= 0) m_DiveNumberTxt = T("UnionFight_Dive_RemainingConut", dives);
}

void UFShipHead::SetDiveNumVisible(bool visible) { m_DiveNumberTxt.SetActive(visible); }
void UFShipHead::SetShipHpVisible(bool visible) { m_PlayerHp.SetActive(visible); }
void UFShipHead::SetShipHpValue(float hp) { m_PlayerHp->SetProgress(hp); }

void UFShipHead::UpdateBuffList(const UFBuffCollection& buffs) {
  // Takes the full list rather than the merged one, so several buffs of one group can each have an
  // icon.
  buffItem.Show(buffs.AllBuffList() | std::views::filter(HasIcon),
                [](auto& item, const UFBuffLocal& buff) { item.SetData(*buff.buffInfo, buff.tableData->icon); });
}

void UFShipHead::PlayerKillEffect() {
  using enum CommonEffectResId;
  if (IsNeutral()) return;
  CommonEffectManager::Instance().PlayEffectImmediate(
      IsRed() ? UnionSeaFight_RedDoubleKill : UnionSeaFight_BlueDoubleKill, m_KillIcon);
}

void UFShipHead::OnPlayerChange(UnionFightPlayer* player) {
  // The event may concern another ship, so only the player given to SetData gets through.
  if (!player || player->playerId != playerId) return;
  SetShipHpValue(player->Hp());
  SetKillNum(player->currKillCount);
  SetDiveNum(player->diveNumber);
}

void UFShipHead::OnBuffChange(UnionFightPlayer* player) {
  if (player && player->playerId == playerId) UpdateBuffList(player->buffs);
}
