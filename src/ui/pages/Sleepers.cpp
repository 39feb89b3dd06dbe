#include "ui/pages/Sleepers.h"

#include "base/The.h"
#include "engine/nodes/Sleep.h"
#include "framework/events/EventManager.h"
#include "startup/loading/MakeWay.h"
#include "ui/boxes/Question.h"
#include "ui/Events.h"

void Sleepers::LetSleep(std::vector<Handle<Page>>& activePages, Handle<Page>& current,
                        std::span<const PageParams> entries) {
  for (const auto& page : std::vector(activePages)) {
    if (!page || !page->IsOpen() || !page->SaveToHistory() || !PageSettingsOf(page->Name()).sleeps) continue;
    if (!::Find(entries, &PageParams::pageName, page->Name())) continue;
    std::erase(activePages, page);
    if (current == page) current = nullptr;
    pages.push_back(page);
    page->HideUIModules();
    The<Sleep>().AddRoom(page->node);
    page->node.SetActive(false);
  }
  Question::ShowThoseOfAwake();
  MakeWayOfSleepers();
}

void Sleepers::WakeUp(Page& page) {
  Remove(page);
  page.BringToFront();
  page.node.SetActive(true);
  The<Sleep>().RemoveRoom(page.node);
  The<Sleep>().End();
  Question::ShowThoseOfAwake();
  const Handle<Page> awake = page;  // unless it closes itself, now that it can
  const auto isInFront = [&] { return awake && PageManager::Instance().CurrentPage() == awake; };
  Guarded(page.Name(), [&] { page.Refresh(); });
  if (isInFront()) EventManager::TriggerEvent(CommonEvent::On_PageOpen);
  if (awake && awake->IsOpen()) awake->Return();
  if (isInFront()) Guarded("waking", [&] { awake->NotifyCoverPageRemove(); });
}

Page* Sleepers::Find(std::string_view pageName) const {
  const auto found = std::ranges::find_if(pages, [&](const auto& page) { return page && page->Name() == pageName; });
  return found == pages.end() ? nullptr : found->Get();
}

void Sleepers::CloseForgotten(std::initializer_list<std::span<const PageParams>> histories) {
  std::vector<Handle<Page>> forgotten;  // one that closes may open others, and so change the histories
  for (const auto& page : pages) {
    const auto leadsBack = [&](const auto& history) { return ::Find(history, &PageParams::pageName, page->Name()); };
    if (page && std::ranges::none_of(histories, leadsBack)) forgotten.push_back(page);
  }
  for (const auto& page : forgotten) {
    if (page && Find(page->Name()) == page) PageManager::Instance().ClosePage(page->Name());
  }
}

void Sleepers::CloseAll() {
  for (const auto& page : std::exchange(pages, {})) {
    if (!page) continue;
    page->UnRegisterHistoryFunc();  // its entry stays
    page->Close();
  }
}

bool IsOnSleepingPage(const Component& part) {
  const Page* page = part.node.GetAbove<Page>();
  return page && The<Sleepers>().Find(page->Name()) == page;
}
