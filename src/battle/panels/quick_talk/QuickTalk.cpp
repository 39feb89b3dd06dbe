/*
 * Offers two lists of phrases, and lets the player reword them. ShowTab fills the list from the
 * table and the stored wordings; Edit opens the input fields, Submit sends their text to be
 * judged, and SaveQuickTalk stores it when the verdict comes. Between those two steps the text
 * waits in submitted, which SetEditing empties, so that closing the panel, changing the tab or
 * editing anew drops a verdict still on its way.
 */
#include "battle/panels/quick_talk/QuickTalk.h"

#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "engine/templates/Class.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/team/TeamTools.h"
#include "framework/storage/DataSave.h"
#include "network/Talk.h"
#include "protocol/chat.h"
#include "tables/TableQuickTalk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

namespace {
constexpr size_t talkLines = 10;

Class<QuickTalk> quickTalkEntry{"QuickTalk"};

std::vector<const TableQuickTalk*> PhrasesFor(bool isTeam) {
  std::vector<const TableQuickTalk*> phrases;
  for (const TableQuickTalk* row : tableQuickTalkDao) {
    // Type 0 is for the team, and any other type for those near by.
    if ((row->type == 0) == isTeam) phrases.push_back(row);
  }
  // Rows with an equal sortIdx keep their table order. The places must not vary between calls, as
  // the player's wordings are stored by place and not by row.
  std::ranges::stable_sort(phrases, {}, &TableQuickTalk::sortIdx);
  phrases.resize(std::min(phrases.size(), talkLines));
  return phrases;
}
}

void QuickTalk::OnEnable() { On(&QuickTalk::SaveQuickTalk); }

void QuickTalk::OnOpenQuickTalk() {
  if (content->Active()) return Close();
  mask.SetActive(true);
  content.SetActive(true);
  ShowTab(TeamTools::PlayerIsInTeam() ? current : CurrentArea);
}

void QuickTalk::Close() {
  SetEditing(false);
  mask.SetActive(false);
  content.SetActive(false);
}

void QuickTalk::OnToggleValueChanged(Tab tab, bool isOn) {
  // Without a team the present tab is shown again, which sets both toggles back to it.
  if (isOn && tab != current) ShowTab(TeamTools::PlayerIsInTeam() ? tab : current);
}

void QuickTalk::ShowTab(Tab tab) {
  // This comes first because KeyOf reads current when the stored wordings are looked up.
  current = tab;
  teamTab->SetQuiet(tab == Team);
  areaTab->SetQuiet(tab == CurrentArea);
  sourceObj.Show(PhrasesFor(tab == Team), [&](TalkItem& line, const TableQuickTalk* phrase, int index) {
    // A place with no wording of its own, or an empty one, shows the table's phrase.
    const std::string own = DataSave::Instance().GetValue(KeyOf(index), "");
    line.SetText(own.empty() ? T(phrase->content) : own,
                 tab == Team ? ChatType::Chanel_Team : ChatType::Chanel_Current);
    line.lpfnOnClickText = {this, &QuickTalk::Close};
  });
  SetEditing(false);
}

void QuickTalk::SetEditing(bool isEditor) {
  submitted.clear();
  editorButton.SetActive(!isEditor);
  keepButton.SetActive(isEditor);
  for (TalkItem* line : sourceObj.Shown()) line->SetInput(isEditor);
}

void QuickTalk::Submit() {
  submitted.clear();
  for (const TalkItem* line : sourceObj.Shown()) submitted.push_back(line->GetInputText());
  std::vector<std::string> contents = submitted;
  // The request is padded to ten entries, while submitted keeps its own length, so the padding is
  // never stored.
  contents.resize(talkLines);
  Tell(msg::CSDirtyFilter{.contents = std::move(contents)});
}

// What is kept is what was judged, whatever has been typed since.
void QuickTalk::SaveQuickTalk(const msg::SCDirtyFilter& verdict) {
  // Ignores a verdict that nothing here waits for, or one with fewer results than phrases.
  if (submitted.empty() || verdict.results.size() < submitted.size()) return;
  const std::vector<std::string> phrases = std::exchange(submitted, {});
  // One forbidden phrase rejects the whole set. The fields stay open for another try, which needs
  // a new Submit since submitted is empty by now.
  if (std::ranges::count(verdict.results, true) > 0) return Tip(T("Exist_DirtyFile"));
  const DataSave::Batch batch(DataSave::Instance());
  for (int line = 0; const std::string& phrase : phrases) DataSave::Instance().SetValue(KeyOf(line++), phrase);
  ShowTab(current);
}

std::string QuickTalk::KeyOf(int line) const {
  // For player 77 the fourth team phrase is kept under "QuickTalk_to_speak_1770_3": the id, then 0
  // for the tab, then the line counted from 0.
  return fmt::format("QuickTalk_to_speak_1{}{}_{}", Me().playerId, std::to_underlying(current), line);
}
