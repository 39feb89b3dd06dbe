/*
 * Fills the cells of a ranking. Both kinds of cell first call SetPlayer, which keeps the entry and
 * shows face and name, and then add their own values. A press runs through OnRankClick to the
 * virtual AskForCard with the kept entry.
 */
#include "battle/simulation/UIRankItemInfo.h"

#include "common/Requests.h"
#include "data/common/ChatMarkup.h"
#include "engine/templates/Class.h"
#include "features/pvp/LadderManager.h"
#include "protocol/ranking.h"
#include "ui/pictures/RankMedal.h"
#include "ui/pictures/ShowPicture.h"

static Class<UIRankItemInfo> rankItemInfoEntry{"UIRankItemInfo"};

void RankedPlayerCell::SetPlayer(const msg::Ref<msg::RankInfo>& info) {
  rankInfo = info;
  ShowFace(*playerIcon, info->playerHead);
  nameText = ChatMarkup::OfName(info->name);
}

void RankedPlayerCell::OnRankClick() {
  if (rankInfo) AskForCard(*rankInfo);
}
void RankedPlayerCell::AskForCard(const msg::RankInfo& player) {
  CommonMethod::SendOtherPlayerInfoMsg(player.sid, player.pid);
}

void TopThreeCell::SetData(const msg::Ref<msg::RankInfo>& info, const char* valueKey) {
  SetPlayer(info);
  // An entry without values shows 0.
  fightPowerText = T(valueKey, info->values.empty() ? 0 : info->values.front());
}

void UIRankItemInfo::SetRankInfo(const msg::Ref<msg::RankInfo>& info, bool my) {
  node.SetActive(true);
  SetPlayer(info);
  SetPlayerRank(info->rank, my);
  // Wraps the name that SetPlayer has just written, so it has to come after that call.
  if (namesServer) nameText = T("Integral_Ending", info->displayServerId, nameText->GetText());
  unionText = info->unionName.empty() ? T("NoUnionTex") : ChatMarkup::OfName(info->unionName);
  infos.Show(info->values, [](Text& label, int64_t value) { label.SetMain(text::Of(value)); });
}

void UIRankItemInfo::SetPlayerRank(int rank, bool my) {
  // A rank below 1 means outside the ranking, whoever the player is.
  const std::string words = rank < 1 ? T("Rank_OutSide")
                            : my     ? T("TeamBossRankMyInfo", rank)
                                     : fmt::format("<color=#705f4f>{}</color>", T("Rank_Number", rank));
  // One's own line passes 0 for the rank: at rank 2 the words still say 2, but the number handed
  // over is 0.
  ShowRank(my ? 0 : rank, words, *rankSprite, *rankText,
           LadderManager::Instance().IsInPinnacleArea() ? "UI_paihang_icon_0" : "UI_paihang_icon_");
}
