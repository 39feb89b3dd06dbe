#include "features/prison/DetaineesList.h"

#include "base/Numbers.h"
#include "data/common/ChatMarkup.h"
#include "data/union/UnionData.h"
#include "features/partners/PartnerData.h"
#include "features/prison/BountyAssurePage.h"
#include "scene/SceneManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<DetaineesList> detaineesListEntry{"PrisonPage/ListOfDetainees", PopUp};
static Class<DetaineesCell> detaineesCellEntry{"DetaineesCell"};

static bool IsFriendInPrison(const msg::PrisonHuman& human) { return PartnerData::IsBothFriend(human.info->playerId); }
static bool IsOfOwnUnion(const msg::PrisonHuman& human) {
  return human.info->unionId != 0 && human.info->unionId == Data<UnionData>().unionId;
}

void DetaineesCell::SetData(const msg::PrisonHuman& human) {
  prisoner = human;
  const auto& info = *human.info;
  ShowFace(*m_playerIcon, info.icon);
  const std::string unionName = ChatMarkup::OfName(info.unionName), name = ChatMarkup::OfName(info.nickName);
  m_friendInfo = unionName.empty() ? name : fmt::format("[{}]{}", unionName, name);
  m_killNum = T("Prison_PeopleNum", int(human.killNum));
  const bool isFriend = IsFriendInPrison(human), isMate = !isFriend && IsOfOwnUnion(human);
  friendMark.SetActive(isFriend);
  unionMark.SetActive(isMate);
  playerMark.SetActive(!isFriend && !isMate);
  const bool hasFailed = human.state == msg::HelpFightStateEnum::HELP_FAIL;
  m_rescue.SetActive(!hasFailed);
  m_rescueFail.SetActive(hasFailed);
}

void DetaineesCell::OnClickGuarantee() {
  const auto& info = *prisoner.info;
  OpenPage<BountyAssurePage>({.playerId = info.playerId,
                              .playerName = ChatMarkup::OfName(info.nickName),
                              .unionName = ChatMarkup::OfName(info.unionName),
                              .playerIcon = std::string(info.icon),
                              .surplusTime = prisoner.surplusTime});
}

void DetaineesCell::OnClickRescue() {
  const int64_t playerId = prisoner.info->playerId;
  if (playerId == 0) return;
  PageManager::Instance().CloseNormalUIs();
  Tell(msg::CSHelpWardenFight{.friendPlayerId = playerId});
}

void DetaineesList::DoOpen() {
  QXPage::DoOpen();
  On(&DetaineesList::SetInPrisonHumans);
  On([](const msg::SCGuaranteeForFriend&) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Guarantee_Success");
    Query();
  });
  Query();
}

void DetaineesList::Query() {
  const auto scene = SceneManager::Instance().currentScene;
  Tell(msg::CSQueryPrisonHumans{.sceneId = scene ? scene->SceneID : 0});
}

void DetaineesList::SetInPrisonHumans(const msg::SCQueryPrisonHumans& reply) {
  auto prisoners = reply.prisonHuman;
  std::erase_if(prisoners, [](const auto& human) { return !human->info; });
  SortBy(prisoners, [](const auto& human) { return std::pair(!IsFriendInPrison(*human), !IsOfOwnUnion(*human)); });
  nobodyInPrison.SetActive(prisoners.empty());
  m_item.Show(prisoners, [](DetaineesCell& row, const auto& human) { row.SetData(*human); });
}
