/*
 * Runs the dressing room as a switch between two panels, the choice of a hero and the fashions of
 * that hero. The page's argument decides which panel opens first, and fashion events refresh
 * whichever is current. Switches happen at once or behind curtains, but both ways end in
 * SwitchPanelImmediately, which sets curPanelType and curPanel. The close button steps back from
 * the fashions to the heroes before it closes the page.
 */
#include "features/collections/dressing_room/DressingRoomPage.h"

#include "features/collections/DressingRoomData.h"
#include "features/collections/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableHeroFashion.h"
#include "ui/tweens/UGUITweens.h"

using namespace CommonEvent;

static PageClass<DressingRoomPage> dressingRoomPageEntry{"DressingRoomPage"};

void DressingRoomPage::DoOpen() {
  QXPage::DoOpen();
  // Done before the first switch, so that basePage is set by the time a panel's Show runs.
  selectCharactoerPanel->RegisterBasePage(*this);
  selectDressingPanel->RegisterBasePage(*this);
  screenTweeners->SetActive(false);
  const auto wanted = DressingRoomData::Instance().Fashion(Param<DressingRoomArg>().fashionId);
  // An unknown or hidden fashion leaves both ids as they are; if they are still 0, the page opens
  // on the choice of a hero.
  if (wanted && !wanted->isHide) {
    SelectHeroId = wanted->heroId;
    SelectFashionId = wanted->tableFashion->fashionId;
  }
  SwitchPanel(SelectFashionId != 0 ? PanelType::Dressing : PanelType::Character, false);

  // Subscribed after the first switch, because UnlockRefreshPanel uses curPanel without a check
  // and the switch is what sets it.
  On(ON_FASHION_INFO_UPDATE, &DressingRoomPage::UnlockRefreshPanel);
  On(ON_FASHION_ZHUANGBEI, &DressingRoomPage::UnlockRefreshPanel);
  On(ON_FASHION_UNZHUANGBEI, &DressingRoomPage::UnlockRefreshPanel);
  On(ON_FASHION_UNLOCK, [this](int) {
    if (curPanelType == PanelType::Dressing) selectDressingPanel->PlayUnlockEffect();
    UnlockRefreshPanel();
  });
}

void DressingRoomPage::SwitchPanel(PanelType type, bool showAnime) {
  if (!showAnime) return SwitchPanelImmediately(type);
  // Drops a switch that is still under way, so that two routines don't move the curtains against
  // each other.
  switching.Stop();
  switching = Run(SwitchPanelWithAnim(type));
}

void DressingRoomPage::SwitchPanelImmediately(PanelType type) {
  curPanelType = type;
  if (curPanel) curPanel->Hide();
  if (type == PanelType::None) return Close();
  // The other panel is turned off explicitly, since on the first call curPanel is still empty and
  // nothing has been hidden.
  const bool isDressing = type == PanelType::Dressing;
  (isDressing ? selectCharactoerPanel->node : selectDressingPanel->node).SetActive(false);
  curPanel = isDressing ? Handle<IDressingRoomPanel>(*selectDressingPanel) : *selectCharactoerPanel;
  curPanel->Show();
}

// The curtains close, and open on the other panel.
Routine DressingRoomPage::SwitchPanelWithAnim(PanelType type) {
  // The panels change at 1 s, when the closing time is over; the curtains start to open at 1.3 s,
  // and their node is turned off at 2.3 s.
  constexpr float secondsOfCurtains = 1, secondsBehindThem = 0.3f;
  Draw(true);
  co_await Seconds(secondsOfCurtains);
  SwitchPanelImmediately(type);
  co_await Seconds(secondsBehindThem);
  Draw(false);
  co_await Seconds(secondsOfCurtains);
  screenTweeners->SetActive(false);
}

void DressingRoomPage::Draw(bool closed) {
  screenTweeners->SetActive(true);
  for (auto* tweener : screenTweeners->GetAllBelow<UGUITweener>()) tweener->Play(closed);
}

void DressingRoomPage::ManualClose() {
  // Presses are ignored while the curtains move, as curPanelType changes halfway through and a
  // press could act on either panel.
  if (!switching.Done()) return;
  const bool isDressing = curPanelType == PanelType::Dressing;
  SwitchPanel(isDressing ? PanelType::Character : PanelType::None, isDressing);
}
