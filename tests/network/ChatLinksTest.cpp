/*
 * Checks what a tapped chat link leads to: a message to the server, or a page. The fixture lays
 * down the rows and the player's ids that links are judged by, then lets ChatLinks listen. Tap
 * triggers the link event, runs two frames and answers with the names of the messages that the
 * server received; an empty answer means that nothing was asked.
 */
#include "network/modules/ChatLinks.h"

#include "data/player/PlayerData.h"
#include "features/bag/ItemTipsPageParam.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/Events.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/player.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneExtra.h"
#include "ui/pages/QXPage.h"

namespace {
// An empty page is enough here, as only its parameter is read.
struct ChatWindow : QXPage {};
PageClass<ChatWindow> chatWindow{"UIChannelPage"};

class ChatLinksTest : public Paged {
 protected:
  void SetUp() override {
    Paged::SetUp();
    // Scene 5 gets a default position and scene 6 gets no row, which the rescue links below tell
    // apart.
    GivenRows(tableSceneExtraDao, {{.id = 5, .defaultPosId = 1}});
    GivenRows(tableSceneAreaDao, {{.id = 51, .sceneId = 5, .positionId = 1}});
    Me().playerId = 7;
    Me().serverId = 2;
    ChatLinks::Instance().Listen();
  }
  // What the server hears when the link is tapped.
  std::string Tap(ChatLinkType type, const std::string& param) {
    server.Forget();
    EventManager::TriggerEvent(CommonEvent::ON_FRIEND_TO_GAME_CHAT_LINK, static_cast<int>(type), param);
    Frames(2);
    std::string heard;
    for (const auto& message : server.Received()) {
      // Heartbeats come on their own and say nothing about the link.
      if (message.Name() != "CSHeartBeat") heard += message.Name();
    }
    return heard;
  }
};

TEST_F(ChatLinksTest, ALinkAsksForWhatItNames) {
  // The player has id 7, so a link that is answered for 9 asks for nothing when it names 7.
  const struct {
    ChatLinkType type;
    const char *param, *asked;
  } cases[] = {
      {ChatLinkType::PlayerName, "PlayerId=9#Icon=1#Name=x#Level=3", "CSPlayerInformation"},
      {ChatLinkType::PlayerName, "PlayerId=7#Icon=1#Name=x#Level=3", ""},  // the player's own
      {ChatLinkType::PlayerName, "PlayerId=9", ""},
      {ChatLinkType::Item, "eid=41#pId=9#sId=3", "CSGetEquipmentInfo"},
      {ChatLinkType::Item, "eid=41#pId=9", ""},
      {ChatLinkType::Replay, "12345678901", "CSLookFightProcess"},
      {ChatLinkType::Rescue, "5,1,2,1,9", "CSConfirmInviteRescue"},
      {ChatLinkType::Rescue, "5,1,2,1,7", ""},
      {ChatLinkType::Rescue, "6,1,2,1,9", ""},  // a scene without a place to go to
      {ChatLinkType::Rescue, "5,1,2,1", ""},
  };
  for (const auto& link : cases) {
    EXPECT_EQ(Tap(link.type, link.param), link.asked) << link.param;
  }
}

TEST_F(ChatLinksTest, AnItemOpensItsCardAndTheTeamsChatItsChannel) {
  GivenTables();
  // A key without a value must not open anything. This comes first, while no card is open yet.
  Tap(ChatLinkType::Item, "IId");
  EXPECT_FALSE(PageManager::Instance().IsOpen("ItemTipsPage"));
  Tap(ChatLinkType::Item, "IId=1001");
  const auto* card = PageManager::Instance().FindPage("ItemTipsPage");
  ASSERT_TRUE(card);
  EXPECT_EQ(card->Param<ItemTipsPageParam>().itemId, 1001);

  EventManager::TriggerEvent(CommonEvent::ON_MINITEAM_CHAT_NON_LINK_CLICK_TO_GAME);
  Frames(1);
  const auto* window = PageManager::Instance().FindPage("UIChannelPage");
  ASSERT_TRUE(window);
  EXPECT_EQ(window->Param<ChannelChatPageParam>().chatType, ChatType::Chanel_Team);
}
}
