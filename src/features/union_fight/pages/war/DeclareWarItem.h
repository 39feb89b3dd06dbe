#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "protocol/declare_war.h"

// A union that can be picked for a war, or that is at war with the player's.
class DeclareWarItem : public Component {
 public:
  struct Picked {
    int64_t id = 0;  // 0: none
    int server = 0;
    std::string name{};
  };
  using ChoseAct = Callback<void(const Picked&)>;
  void SetDeclareItem(const msg::BrifeUnionInfo& info, bool isTarget, ChoseAct act);
  void SetDeclareEnemyItem(const msg::EnemyUnionInfo& info, int currentTimeId, bool isTarget, ChoseAct act);
  void Forget() { toggle->SetQuiet(false); }

 private:
  template <class Info>
  void ShowUnion(const Info& info, bool isTarget, ChoseAct act);
  void OnClickChoseTarget(bool isOn);

  Ui<Toggle> toggle{this, "toggle", &DeclareWarItem::OnClickChoseTarget};
  Ui<Text> unionName{this, "unionName"}, unionServer{this, "unionServer"}, unionLevel{this, "unionLevel"};
  Ui<Text> unionScore{this, "unionScore"}, winRate{this, "winRate"};
  Ui<Node> HasDeclareState{this, "HasDeclareState"}, TimeLoseState{this, "TimeLoseState"};
  Ui<Node> ChosenTargetState{this, "ChosenTargetState"};
  Picked shown;
  ChoseAct choseAct;
};

// A time at which a war can be fought.
class DeclareWarTimeItem : public Component {
 public:
  static std::string GetTimeStr(int timeId);  // empty where the client does not know it
  void Show(int timeId, Callback<void(int)> act);

 private:
  void OnClickTime() { ClickTimeAct(timeID); }

  Ui<Button> card{this, "card", &DeclareWarTimeItem::OnClickTime};
  Ui<Text> TimeText{this, "TimeText"};
  int timeID = -1;
  Callback<void(int)> ClickTimeAct;
};
