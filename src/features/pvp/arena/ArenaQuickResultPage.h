/*
 * Declares the page that reveals fight results one after another, together with its parts. The
 * page passes each result to an ArenaQuickItem, which hands the two fighters on to an
 * ArenaQuickPlayer each and adds the rewards itself.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "protocol/arena.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

using ArenaResults = std::vector<msg::Ref<msg::ArenaSweepResult>>;

struct ArenaQuickResultArgs {
  ArenaResults results = {};
};

// One of the two fighters in a result, with the sign of victory or defeat. It hides itself when
// there is no data for them.
class ArenaQuickPlayer : public Component {
 public:
  void SetPlayerData(const msg::Ref<msg::ArenaFightPlayerData>& player);

 private:
  Ui<TextureKit> playerIcon{this, "playerIcon"};
  Ui<Text> playerName{this, "playerName"}, playerLv{this, "playerLv"};
  Ui<Node> win{this, "win"}, lose{this, "lose"};
};

// How one of several fights ended, and what it has paid.
class ArenaQuickItem : public Component {
 public:
  // Finishes when the last reward has been added, so the page can wait for the row's full height.
  Routine SetData(msg::Ref<msg::ArenaSweepResult> result, std::string heading);

 private:
  Ui<Text> title{this, "title"};
  Ui<Node> win{this, "win"}, lose{this, "lose"};
  Ui<ArenaQuickPlayer> player1{this, "player1"}, player2{this, "player2"};
  // The pattern that is copied once for each reward.
  Cell<CommonIcon> reward{this, "reward"};
};

// The results of fights that the server has fought at once come in one by one.
class ArenaQuickResultPage : public QXPage {
 public:
  using Parameter = ArenaQuickResultArgs;
  static Parameter Sample();

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  std::string GetTitle(int index) const;
  Routine OpenPageEffect(ArenaResults results);
  void ClosePage();

  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Cell<ArenaQuickItem> quickResult{this, "quickResult"};
  Ui<Node> effectRoot{this, "effectRoot"};  // all are there
  Ui<Button> closeBtn{this, "closeBtn", &ArenaQuickResultPage::ClosePage};
  // The rows copied so far, in the order of the results; they are the page's to destroy when it
  // closes.
  std::vector<Handle<ArenaQuickItem>> cacheIrem;
  bool isLoading = false;
};
