#include "ui/red_points/RedPointComponent.h"

#include "base/Parse.h"
#include "engine/templates/Class.h"
#include "engine/widgets/BlankLook.h"
#include "engine/widgets/Image.h"
#include "framework/tools/DataMessageTool.h"
#include "platform/GetPath.h"
#include "tables/TableRedPointRelation.h"
#include "ui/widgets/Spawn.h"

namespace {
Class<RedPointComponent> redPointComponentEntry{"RedPointComponent"};
Class<PokedexReviewRedPointComponent> reviewEntry{"PokedexReviewRedPointComponent"};

constexpr BlankLook::Panel plainDot = BlankLook::Painted(theme::Paint::Alert, {22, 22});
}

void RedPointComponent::Blank(Node& node) { node.GetOrAdd<Rect>().SetSize(plainDot.size); }

void RedPointComponent::OnEnable() {
  const DataMessageTool::DataMessageHandler changed = {this, &RedPointComponent::OnChanged};
  DataMessageTool::AddHandler(RedPointTips::Changed, changed);
  Lasting().Add([changed] { DataMessageTool::RemoveHandler(RedPointTips::Changed, changed); });
  if (redId != 0) ShowOrHideRedPoint();
}

void RedPointComponent::SetExcelRedType(int excelId) {
  redId = excelId;
  ShowOrHideRedPoint();
}

void RedPointComponent::ShowOrHideRedPoint() {
  const auto name = GetNameByRedId(redId);
  Light(name.empty() ? GetLowerRedState(redId) : RedPoints().GetStateByType(name));
}

void RedPointComponent::Light(bool isLit) {
  if (isLit && !redPoint) redPoint = &BlankPart(node, "redPoint", plainDot).node;
  if (redPoint) redPoint->SetActive(isLit);
}

int RedPointComponent::GetRedIdByType(int type) {
  const std::string name = RedPointTips::NameOf(type);
  if (const auto* row = RedPointTips::GetRedPointDataByName(name)) return row->redId;
  Log::Error("type not found:{}", name);
  return 0;
}

std::string_view RedPointComponent::GetNameByRedId(int id) {
  if (const auto* row = tableRedPointRelationDao.GetById(id)) return row->redName;
  if (!node.Get<GetPath>()) {  // each change of any point asks again
    Log::Error("id not found:{} -> {}", id, node.Name());
    node.Add<GetPath>();
  }
  return "";
}

void PokedexReviewRedPointComponent::ShowOrHideRedPoint() {
  const auto name = GetNameByRedId(redId);
  if (name.empty()) return Light(GetLowerRedState(redId));
  if (!RedPoints().GetStateByType(name)) return Light(false);
  const auto* params = RedPoints().GetRedParams(*RedPointTips::TypeOf(name));
  if (!params) return Light(false);
  if (!params->empty()) Light(text::Parse<int>(params->front()) == *contentType);
}

RedPointComponent* CommonMethod::CreateRedPoint(Node& parent, int redType, Vec3 position) {
  auto* dot = Spawn<RedPointComponent>("restobundle/Prefab/RedPoint", parent);
  if (!dot) return nullptr;
  dot->node.SetLocalPosition(position);
  dot->SetRedType(redType);
  return dot;
}

void PinRedPoint(Node& widget, int type) {
  for (Node* child : widget.Children()) {
    if (auto* pinned = child->Get<RedPointComponent>()) return pinned->SetRedType(type);
  }
  if (auto* dot = CommonMethod::CreateRedPoint(widget, type, {})) {
    Rect& rect = dot->node.GetOrAdd<Rect>();
    rect.SetAnchors(Vec2::one, Vec2::one);
    rect.SetAnchored({-4, -4});
    dot->node.GetOrAdd<LayoutElement>().SetIgnored(true);
  }
}
