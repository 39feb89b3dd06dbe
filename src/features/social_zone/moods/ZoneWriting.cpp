/*
 * Opens and closes the page of expressions, and puts what was chosen there into the input that the
 * caller names.
 */
#include "features/social_zone/moods/ZoneWriting.h"

#include "features/chat/ExpressionInputAssembly.h"
#include "features/chat/ExpressionInputPageParams.h"
#include "ui/pages/PageManager.h"

static constexpr const char* expressionPage = "ExpressionInputPage";

void ZoneWriting::CloseExpressions() {
  // Comment boxes get here from OnDisable too, when the page manager may not be there, so Exists
  // is asked before Instance.
  if (PageManager::Exists() && PageManager::Instance().IsOpen(expressionPage)) ClosePage(expressionPage);
}

void ZoneWriting::ToggleExpressions() {
  if (PageManager::Instance().IsOpen(expressionPage)) return ClosePage(expressionPage);
  PageManager::Instance().OpenPage(expressionPage, ExpressionInputPageParams{DonotShowExpression::None, {270, -43, 0}},
                                   PageLayer::UI_Normal);
}

// Whole or not at all: of a code that is cut off, another emoji or plain signs would be left.
static void SetWhole(InputField& input, const std::string& wanted) {
  const std::string before = input.GetText();
  input.SetText(wanted);
  // Reading the text back shows whether the input took it all. If it holds 10 characters, has 8
  // and gets a code of 4, only 10 of the 12 fit, the texts differ, and the 8 are put back.
  if (input.GetText() != wanted) input.SetText(before);
}

void ZoneWriting::AddEmoji(InputField& input, int kind, int id) {
  SetWhole(input, ExpressionInputAssembly::AddEmoji(input.GetText(), kind, id));
}
void ZoneWriting::AddLink(InputField& input, const ExpressionInputLink& link) {
  SetWhole(input, ExpressionInputAssembly::AddLink(input.GetText(), link));
}
