#pragma once
#include "features/guide/noob_book/NewbieGuideSubContent.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/UITab.h"

// The beginners' book: four programmes for new players, each with its tasks and rewards.
class NoobBookPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void OnTabClick(int position);
  NewbieGuideSubContent* GetContent(int group);
  void RequestInfo(int group);
  void OnInfo(const msg::SCNewbieGuide& told);
  void OnAward(const std::vector<msg::Ref<msg::ItemBase>>& items);
  void OnExperience(const msg::SCNewbieGuideExperienceUp& reply);
  void OnPass(const msg::SCNewbieGuideByPass& reply);
  void GetAward(int taskId);
  void Jump(int taskId);

  Ui<UITab> tabArray{this, "tabArray"};
  Ui<Node> tabParent{this, "tabParent"};

  int currType = -1;  // a NewbieGuideGroup
  Handle<NewbieGuideSubContent> tab;
  std::map<std::string_view, Handle<Node>> tabDict;  // by their templates: two groups share one
};
