#include "features/player/settings/PlayerInfoSettingSubPage.h"

#include "ui/widgets/Spawn.h"

static Class<PlayerInfoSettingSubPage> playerInfoSettingSubPageEntry{"PlayerInfoSettingSubPage"};

void PlayerInfoSettingSubPage::Init(int defaultId) {
  node.SetActive(true);
  ShowPlayerInfoSettingTab(defaultId);
}

void PlayerInfoSettingSubPage::ShowPlayerInfoSettingTab(int id) {
  const std::array<std::string, 3> names{"Pic_Tab", "Audio_Tab", *otherTab};
  if (id < BaseSettingTabPage::Picture || id > BaseSettingTabPage::Other) {
    return Log::Warning("PlayerInfoSettingSubPage::ShowPlayerInfoSettingTab(Id)异常");
  }
  auto& tab = m_settingTabIdMap[id];
  if (!tab) {
    const auto path =
        fmt::format("restobundle/Pages/PlayerInfoSubPage/SettingTab/{}", names[static_cast<size_t>(id - 1)]);
    tab = Spawn<BaseSettingTabPage>(path, *content);
    if (tab) tab->node.SetActive(false);
  }
  for (int i = 0; i < tabs.Count(); ++i) tabs[i].SetQuiet(i + 1 == id);
  CloseCurrent(id);
  const int previous = std::exchange(m_currentId, id);
  if (tab) tab->OpenTab(previous);
}

// Only one that is open has anything to keep.
void PlayerInfoSettingSubPage::CloseCurrent(int toId) {
  const auto& current = m_settingTabIdMap[m_currentId];
  if (current && current->node.Active()) current->CloseTab(toId);
}
