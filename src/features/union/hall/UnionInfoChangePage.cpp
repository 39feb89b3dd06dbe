/*
 * Edits the union's notice or its declaration, as the parameter's infoType says. Text picks the
 * stored string, which fills the input field at first and is replaced once the server has replied.
 */
#include "features/union/hall/UnionInfoChangePage.h"

#include "data/union/UnionData.h"

static PageClass<UnionInfoChangePage> unionInfoChangePageEntry{"UnionNoticeChangePage", PopUp};

static bool IsDeclaration(const UnionChangeInfoParam& param) {
  return param.infoType == msg::UnionNotice::UNION_DECLARATION;
}

// Returns a reference into UnionData, so assigning to the result changes the stored text.
std::string& UnionInfoChangePage::Text() const {
  auto& own = Data<UnionData>();
  return IsDeclaration(Param<UnionChangeInfoParam>()) ? own.unionDeclaration : own.unionNotice;
}

void UnionInfoChangePage::DoOpen() {
  QXPage::DoOpen();
  title = T(IsDeclaration(Param<UnionChangeInfoParam>()) ? "UnionNoticeChange" : "UnionBillboardChange");
  inputField = Text();
}

Routine UnionInfoChangePage::Change() {
  const std::string& written = inputField->GetText();
  if (written.empty()) co_return Tip(T("pleaseEnterSomething"));
  const auto param = Param<UnionChangeInfoParam>();
  const auto reply = co_await Ask(msg::CSModifyUnionNotice{
      .unionId = Data<UnionData>().unionId, .textChangeType = int64_t{param.infoType}, .unionNotice = written});
  // Without a reply the page stays open and the stored text is untouched.
  if (!reply) co_return;
  // Stored before changeAction runs, so that the callback already reads the new text.
  Text() = reply->unionNotice;
  param.changeAction();
  Close();
}
