#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

struct LadderZoneInfo;

// Tells on the town page for what an opponent is being sought, and for how long already. A tap leads to where the
// search can be called off.
class LadderMatchProp : public Component {
 public:
  void OnEnable() override;
  void OnFrame() override;

 private:
  struct Search {
    int64_t since = 0, longest = 0;  // in milliseconds
  };
  void Show();
  void ShowLadder(const LadderZoneInfo& zone);
  void ShowAutoChess();
  void OpenLadderPage();

  Ui<Text> titleText{this, "titleText"}, matchText{this, "matchText"};
  Ui<Text> scoreDescText{this, "scoreDescText"}, scoreText{this, "scoreText"};
  Ui<Button> card{this, "card", &LadderMatchProp::OpenLadderPage};
  std::optional<Search> search;  // none: it is over, or took too long
};

// How long an opponent has been sought, as the ladder's pages say it; none once nobody is to be expected any more.
std::optional<std::string> TimeOfMatch(int64_t since, int64_t longest);
