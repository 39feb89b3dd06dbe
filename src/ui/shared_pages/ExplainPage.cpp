#include "ui/shared_pages/ExplainPage.h"

#include "base/Text.h"
#include "ui/UGUITools.h"

static PageClass<ExplainPage> explainPageEntry{"ExplainPage", PopUp};
static Class<ExplainPageLine> line{"ExplainPageLine"};

ExplainPageParam ExplainPageParam::From(const std::string& option) {
  const auto parts = text::Split(option, "=", text::Empty::Drop);
  if (parts.size() != 2) return {};
  if (parts[1] == "UnionGuild") return {.type = ExplainType::UnionGuild};
  Log::Error("UnKnow String Type{}", option);
  return {};
}

ExplainPageParam ExplainPage::Sample() {
  return {.explainText =
              "$How the arena works*Challenge a rival above you to take their rank.*You have five challenges a day; "
              "they come back at dawn."};
}

void ExplainPage::DoOpen() {
  const auto param =
      Params().Is<std::string>() ? ExplainPageParam::From(Param<std::string>()) : Param<ExplainPageParam>();
  if (param.type == ExplainType::None) return ShowText(param.explainText);
  const auto key = ExplainKey(param.type);
  ShowText(key.empty() ? "" : T(key));
}

void ExplainPage::ShowText(const std::string& explanation) {
  for (Node* old : std::vector(lineItemRoot->Children())) {
    if (old != lineItemPrefab) UGUITools::Destroy(old);
  }
  ExplainPageLine::AddAll(lineItemPrefab, lineItemRoot, explanation);
}

void ExplainPageLine::AddAll(const Cell<ExplainPageLine>& line, Node* parent, std::string_view text) {
  for (const auto& piece : text::Split(text, "*", text::Empty::Drop)) {
    const bool isPlain = piece.starts_with('$');
    auto& shown = line.Copy(parent);
    shown.SetText(std::string(piece.substr(isPlain)));
    shown.SetHeaderIconActive(!isPlain);
  }
}

template ClassInfo& ClassInfo::Of<ExplainPageLine>();
