#include "battle/simulation/UIRankItemInfo.h"

#include "common/Requests.h"
#include "engine/templates/Class.h"
#include "features/chat/links/ChatMarkup.h"
#include "features/pvp/LadderManager.h"
#include "protocol/ranking.h"

static Class<UIRankItemInfo> rankItemInfoEntry{"UIRankItemInfo"};

void RankedPlayerCell::SetPlayer(const msg::Ref<msg::RankInfo>& info) {
  rankInfo = info;
  playerIcon->SetTextureType(TextureType::HERO2D);
  playerIcon = info->playerHead;
  nameText = ChatMarkup::OfName(info->name);
}

void RankedPlayerCell::OnRankClick() {
  if (rankInfo) AskForCard(*rankInfo);
}
void RankedPlayerCell::AskForCard(const msg::RankInfo& player) {
  CommonMethod::SendOtherPlayerInfoMsg(player.sid, player.pid);
}

void TopThreeCell::SetData(const msg::Ref<msg::RankInfo>& info) {
  SetPlayer(info);
  fightPowerText = T("SimulationBattleRankFightPower", info->values.empty() ? 0 : info->values.front());
}

void UIRankItemInfo::SetRankInfo(const msg::Ref<msg::RankInfo>& info, bool my) {
  node.SetActive(true);
  SetPlayer(info);
  SetPlayerRank(info->rank, my);
  if (namesServer) nameText = T("Integral_Ending", info->displayServerId, nameText->GetText());
  unionText = info->unionName.empty() ? T("NoUnionTex") : ChatMarkup::OfName(info->unionName);
  infos.Show(info->values, [](Text& label, int64_t value) { label.SetMain(text::Of(value)); });
}

void UIRankItemInfo::SetPlayerRank(int rank, bool my) {
  const bool hasMedal = !my && rank >= 1 && rank <= 3;
  rankSprite.SetActive(hasMedal);
  rankText.SetActive(!hasMedal);
  if (hasMedal) {
    rankSprite = fmt::format("UI_paihang_icon_{}{}", LadderManager::Instance().IsInPinnacleArea() ? "0" : "", rank);
  } else if (rank < 1) {
    rankText = T("Rank_OutSide");
  } else {
    rankText = my ? T("TeamBossRankMyInfo", rank) : fmt::format("<color=#705f4f>{}</color>", T("Rank_Number", rank));
  }
}
