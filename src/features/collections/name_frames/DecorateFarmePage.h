/*
 * Declares the page that holds one panel for each kind of adornment and shows the one whose tab is
 * picked. The panels share a base class, so the page opens and closes them through curBasePanel
 * without knowing their kind. GetPanel alone ties a tab type to its panel.
 */
#pragma once
#include "features/collections/DecorateFarmePageManager.h"
#include "features/collections/DecorateFarmePanelBase.h"
#include "features/collections/figures/PersonalityModelContent.h"
#include "features/collections/medals/MedalContents.h"
#include "features/collections/medals/MedalSceneContent.h"
#include "features/collections/name_frames/NameFrameContent.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/UITab.h"

// What the player adorns the own name and figure with, a tab for each kind.
class DecorateFarmePage : public QXPage {
 public:
  using Parameter = DecorateFarmePageManager::PlayerFrameType;
  void DoOpen() override;

 private:
  void OnCreate() override;
  void CallBack(int index);
  DecorateFarmePanelBase* GetPanel(int type) const;

  Ui<UITab> uiTab{this, "uiTab"};
  Ui<NameFrameContent> nameFrameContent{this, "nameFrameContent"};
  Maybe<PersonalityModelContent> personalityModelContent{this, "personalityModelContent"};
  Maybe<MedalContent> medalContent{this, "medalContent"};
  Maybe<MedalChatContent> medalChatContent{this, "medalChatContent"};
  Maybe<MedalTitleContent> medalTitleContent{this, "medalTitleContent"};
  Maybe<MedalMarqueeContent> medalMarqueeContent{this, "medalMarqueeContent"};
  Maybe<MedalSceneContent> medalSceneContent{this, "medalSceneContent"};
  Handle<DecorateFarmePanelBase> curBasePanel;
  // No tab has index -1, so the first pick counts as a change.
  int curIndex = -1;
};
