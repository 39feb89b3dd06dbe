/*
 * Declares the entry page of a season, with a button for each way in. The handlers share two
 * members, the server's reply and the season's table row, which stay empty until the reply
 * arrives. Handlers are bound to their buttons where the members are declared, so a new entry
 * needs both a button and a method here.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "protocol/carnival.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"

// Named only, since the header just points at it. The server's reply is held by value, which is
// why its protocol header is included in full.
struct TableCelebrationPersonOpen;
namespace msg {
struct SCEnterYearFunActivity;
}

// The season that is held in honour of one hero. Its activities have a time each; all of them are entered here.
class PersonCarnivalEnterPage : public QXPage {
 public:
  static constexpr auto Intended = "looks:CELEBRATION_PERSON_HEROTRY";  // an invitation
  void DoOpen() override;

 private:
  void ReceiveServerInfo(const msg::SCEnterCelebrationPerson& reply);
  // Needs info and season to be set, and checks neither.
  void RefreshPage();
  // More than a query: outside the window it shows a tip, so it belongs in a click and not in
  // drawing.
  bool CheckCanEnter(int activityType) const;  // tells why not
  // Defined in the source file, which is enough as long as only the handlers there use it.
  template <class Param>
  void OpenIfOpen(int activityType, const char* page, const Param& param);

  void OnClickJumpTarget();
  void OnClickHeroTry();
  void OnClickNewTrail();
  void OnClickBattlePass();
  void OnClickGiftPage();
  void OnClickSignIn();
  void OnClickHeroUp();
  void OnClickShop();
  void OnClickExtraActivity();
  // Only sends the question; SCEnterYearFunActivityFun acts on the answer.
  void OnClickInterestActivityBtn();
  void OnClickServerChallenge();
  void SCEnterYearFunActivityFun(const msg::SCEnterYearFunActivity& question);

  Ui<GroupSpriteKit> seasonTitle{this, "seasonTitle"};
  Ui<TextureKit> bg{this, "bg"};
  Ui<Node> effectParent{this, "effectParent"};
  Ui<TimeLeftLabel> timeTxt{this, "timeTxt"};
  Ui<Button> heroEnter{this, "heroEnter", &PersonCarnivalEnterPage::OnClickJumpTarget};
  Ui<GroupSpriteKit> heroCard{this, "heroCard"};
  Ui<Text> playTitle{this, "playTitle"}, battlePassTitle{this, "battlePassTitle"};

  Ui<Button> heroTry{this, "heroTry", &PersonCarnivalEnterPage::OnClickHeroTry};
  Ui<Button> newTrail{this, "newTrail", &PersonCarnivalEnterPage::OnClickNewTrail};
  Ui<Button> battlePass{this, "battlePass", &PersonCarnivalEnterPage::OnClickBattlePass};
  Ui<Button> gift{this, "gift", &PersonCarnivalEnterPage::OnClickGiftPage};
  Ui<Button> signIn{this, "signIn", &PersonCarnivalEnterPage::OnClickSignIn};
  Ui<Button> heroUp{this, "heroUp", &PersonCarnivalEnterPage::OnClickHeroUp};
  Ui<Button> shop{this, "shop", &PersonCarnivalEnterPage::OnClickShop};
  Ui<Button> extraActivity{this, "extraActivity", &PersonCarnivalEnterPage::OnClickExtraActivity};
  Ui<Button> interestActivityBtn{this, "interestActivityBtn", &PersonCarnivalEnterPage::OnClickInterestActivityBtn};
  Ui<Button> serverChallenge{this, "serverChallenge", &PersonCarnivalEnterPage::OnClickServerChallenge};
  Ui<Node> classicEntryBtn{this, "classicEntryBtn"}, normalEntryBtn{this, "normalEntryBtn"};  // on such servers only

  // Kept whole after drawing, because the windows are looked up at each click and the pass page is
  // given the end time.
  std::optional<msg::SCEnterCelebrationPerson> info;
  // Points at a row of the table and isn't owned. When it is set, info is set as well.
  const TableCelebrationPersonOpen* season = nullptr;
};
