/*
 * Lists the lines that the server reports and moves the player to the one pressed. Opening empties
 * the cells, registers for the reply and then sends the query; the reply fills one cell for each
 * line and gives it OnClickCell as callback. The current line is looked up at each use, to mark
 * its cell and to refuse a move to it.
 */
#include "features/maps/ChooseLinePage.h"

#include "base/Find.h"
#include "data/common/Texts.h"
#include "scene/SceneManager.h"

static Class<LineCell> lineCellEntry{"LineCell"};
static PageClass<ChooseLinePage> chooseLinePageEntry{"ChooseLinePage", PopUp};

namespace {
struct Crowd {
  std::string_view status, color, sprite;
};
// By LineStateEnum.
constexpr Crowd crowds[] = {{"Smooth", "8DD554FF", "UI_xuanfu_icon_zuixin"},
                            {"Smooth", "8DD554FF", "UI_xuanfu_icon_zuixin"},
                            {"Crowded", "F7B57FFF", "UI_xuanfu_icon_ju"},
                            {"Full", "F77F7FFF", "UI_xuanfu_icon_huobao"}};

// 0 when there is no scene.
int CurrentLine() {
  const auto scene = SceneManager::Instance().currentScene;
  return scene ? scene->LineID : 0;
}
}

void LineCell::LoadData(const msg::LineInfo& info, Callback<void(int)> choose) {
  Id = info.lineId;
  m_callBack = std::move(choose);
  LineNameText = info.lineName;
  MemberText = fmt::format("{} people", info.numberOfPeople);
  const bool isHere = Id == CurrentLine();
  // State 2 gives "Crowded"; a state beyond the table, such as 7, falls back to the first entry.
  // The player's own line shows "Currently" in white but keeps the sprite of its state.
  const Crowd* known = At(crowds, int{info.state});
  const Crowd& crowd = known ? *known : crowds[0];
  StatusText = std::string(isHere ? "Currently" : crowd.status);
  StatusText->SetColor(isHere ? Color::white : CommonMethod::HexToColor(crowd.color));
  m_spriteGroup = crowd.sprite;
}

void ChooseLinePage::DoOpen() {
  QXPage::DoOpen();
  // Clears what an earlier opening showed, so that no old numbers stand there until the reply
  // comes.
  cellPrefab.Show(std::vector<msg::LineInfo>(), [](LineCell&, const msg::LineInfo&) {});
  On(&ChooseLinePage::OnGetLineInfo);
  Tell(msg::CSQueryLineInfo{});
}

void ChooseLinePage::OnGetLineInfo(const msg::SCQueryLineInfo& reply) {
  cellPrefab.Show(reply.infos, [this](LineCell& cell, const auto& info) {
    cell.LoadData(*info, {this, &ChooseLinePage::OnClickCell});
  });
}

void ChooseLinePage::OnClickCell(int lineId) {
  if (lineId == CurrentLine()) return Tip(fmt::format("Currently on line {}", lineId));
  Log::Info("切线 {}", lineId);
  Close();
  SceneManager::TransferSceneWithBar(TransferType::Transfer_Line, lineId, 0, true);
}
