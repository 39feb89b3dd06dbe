/*
 * Handles comments on a strategy note: a cell shows one, the panel writes one, and a separate
 * component limits a text field. The panel checks and sends the comment but doesn't wait for the
 * answer; RaidersDetailPage receives it and hides the panel. Likes also go out through a callback,
 * and the page later calls AddLike on the cell.
 */
#include "features/union/strategies/LeaveMessagePanel.h"

#include "base/Date.h"
#include "data/common/ChatMarkup.h"
#include "data/common/Texts.h"
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "network/Talk.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<LeaveMessageCell> leaveMessageCellEntry{"LeaveMessageCell"};
static Class<LeaveMessagePanel> leaveMessagePanelEntry{"LeaveMessagePanel"};
static Class<TextLimitCommponent> textLimitCommponentEntry{"TextLimitCommponent"};

void LeaveMessageCell::InitMsg(const msg::Ref<msg::UnionTRStrategyLeaveMsg>& item,
                               Callback<void(int64_t)> likeComment) {
  leaveMsg = item;
  OnLikeFun = std::move(likeComment);
  nameText = ChatMarkup::OfName(item->nickName);
  contentText = ChatMarkup::OfMessage(item->leaveContent);
  timeText = Date::FromUnix(item->leaveTime).Text("yyyy.M.d");
  // Adding nothing just writes the present count to the label.
  AddLike(0);
}

void LeaveMessageCell::AddLike(int count) {
  // The count is changed in the message held by the cell, so later changes build on it.
  leaveMsg->likeNum = leaveMsg->likeNum + count;
  likeCountText = leaveMsg->likeNum;
}

void LeaveMessagePanel::OnCreate() {
  inputText->SetLimit(TableConfig::maxRaidersLeaveMessageSize);
  inputText->onChange.Add({this, &LeaveMessagePanel::OnValueChanged});
}

void LeaveMessagePanel::Show(int strategId) {
  curStrategId = strategId;
  node.SetActive(true);
  // The counter is otherwise redrawn on typing, so it is brought up to date here.
  OnValueChanged(inputText->GetText());
}

void LeaveMessagePanel::Hide() {
  inputText = "";
  // Zero means no note is chosen, and SendLeaveMsg refuses to send then.
  curStrategId = 0;
  node.SetActive(false);
}

void LeaveMessagePanel::OnValueChanged(const std::string& written) {
  valueText = fmt::format("{}/{}", CommonMethod::GetStrBytesLength(written), TableConfig::maxRaidersLeaveMessageSize);
}

void LeaveMessagePanel::SendLeaveMsg() {
  if (curStrategId <= 0) return;
  auto& tips = GlobalLazyMessageManager::Instance();
  const std::string& written = inputText->GetText();
  if (written.empty()) return tips.CreateGlobalPopTip("CommentEmpty");
  // Measured in the same way as the counter shows it; a text exactly at the limit passes.
  if (CommonMethod::GetStrBytesLength(written) > TableConfig::maxRaidersLeaveMessageSize) {
    return tips.CreateGlobalPopTip("EditContenMore");
  }
  // The text stays in the field until Hide, so it isn't lost if no answer comes.
  Ask(msg::CSCommentUnionTRStrategy{
      .unionId = Data<UnionData>().unionId,
      .strategId = curStrategId,
      .msg = msg::UnionTRStrategyLeaveMsg{
          .strategId = curStrategId, .leaveContent = written, .nickName = Me().playerName}});
}

void TextLimitCommponent::OnFrame() {
  const std::string& written = textCont->GetText();
  // A negative setting would turn into a huge number in size_t, so it is raised to 0 first.
  const auto most = static_cast<size_t>(std::max(*limitCount, 0));
  // Written back only when too long: with a limit of 5, "harbour" becomes "harbo".
  if (text::Length(written) > most) textCont = std::string(text::Cut(std::string_view(written), 0, most));
  // The field is read again, since it may have just been cut.
  textShow = fmt::format("{}/{}", text::Length(textCont->GetText()), most);
}
