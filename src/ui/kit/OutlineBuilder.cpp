#include "ui/kit/OutlineBuilder.h"

#include "engine/lists/ScrollView.h"
#include "engine/templates/Template.h"
#include "engine/widgets/Plate.h"
#include "engine/widgets/Toggle.h"
#include "ui/kit/FittedPicture.h"
#include "ui/kit/OutlineMarks.h"
#include "ui/pages/SubContentBase.h"

namespace {
using FieldKind = Field::Holding::Kind;

// A file of one line `ActivityGetPage @GetPage` is that page by another name.
Node* MakeNamesake(const Outline& outline, const std::string& file) {
  const auto source = FindAsset<Template>(outline.copied);
  if (!source || source->isStandIn) Log::Error("{}: there is no file {}", file, outline.copied);
  Node* copy = source ? &CopyApart(source->Root()) : new Node(outline.field, nullptr, nullptr);
  copy->SetName(outline.field);
  return copy;
}

Node* MakeOutlined(const Outline& outline, const std::string& file) {
  if (!outline.copied.empty()) return MakeNamesake(outline, file);
  auto* root = new Node(outline.field, nullptr, nullptr);
  root->Add<Rect>();
  OutlineBuilder(file, *root).MakeTop(outline);
  return root;
}

const bool kitIsEntered = (outlineKit = {&MakeOutlined, &OutlineBuilder::MakeRow}, true);

std::string LastStepOf(std::string_view path) { return std::string(path.substr(path.rfind('/') + 1)); }

bool EndsInStep(std::string_view path, std::string_view step) {
  return path.size() > step.size() && path.ends_with(step) && path[path.size() - step.size() - 1] == '/';
}

std::string_view PlainNameOf(const Component& component) {
  const std::string_view name = component.Class().name;
  return name.substr(name.rfind(':') + 1);
}

const Field* FieldCalled(const Component& component, std::string_view name) {
  const auto& fields = component.Class().fields;
  const auto found = std::ranges::find(fields, name, [](const auto& field) -> auto& { return field->name; });
  return found == fields.end() ? nullptr : found->get();
}

// The plain pictures of the engine are white boxes while they are empty.
Component* ComponentOfType(Node& node, ClassInfo* type) {
  if (!type || type == &ClassInfo::Of<Rect>()) return nullptr;
  if (type == &ClassInfo::Of<Image>() || type == &ClassInfo::Of<Graphic>()) return &node.GetOrAdd<Plate>();
  if (type == &ClassInfo::Of<RawImage>()) return &node.GetOrAdd<FittedPicture>();
  for (Component* component : node.Components()) {
    if (&component->Class() == type) return component;
  }
  return type->make ? &node.Add(*type) : nullptr;
}

// Parts of the engine's widgets, whose plain names a page may well use for fields of its own.
bool IsSetByTheKit(const Component& owner, std::string_view name) {
  static constexpr std::string_view ofSelectables[] = {"target", "mark", "group"};
  static constexpr std::string_view ofLists[] = {"content", "viewport", "item", "loopItem", "rowTemplate"};
  if (std::ranges::count(ofSelectables, name) > 0) return dynamic_cast<const Selectable*>(&owner);
  return std::ranges::count(ofLists, name) > 0 && owner.node.Find("viewport");
}

template <class T>
T ValueAs(const form::Value& value) {
  T read{};
  form::Assign(read, value, {});
  return read;
}

// The settings that say something of the look. Whether it was one of them.
bool SetLook(OutlineLook& look, const form::Setting& setting) {
  using Set = void (*)(OutlineLook&, const form::Value&);
  static constexpr std::pair<std::string_view, Set> settings[] = {
      {"size", [](OutlineLook& l, const form::Value& value) { l.size = ValueAs<Vec2>(value); }},
      {"width", [](OutlineLook& l, const form::Value& value) { l.size.x = ValueAs<float>(value); }},
      {"height", [](OutlineLook& l, const form::Value& value) { l.size.y = ValueAs<float>(value); }},
      {"pos", [](OutlineLook& l, const form::Value& value) { l.position = ValueAs<Vec2>(value); }},
      {"name", [](OutlineLook& l, const form::Value& value) { l.name = ValueAs<std::string>(value); }},
      {"pad", [](OutlineLook& l, const form::Value& value) { l.pad = ValueAs<Vec2>(value); }},
      {"gap", [](OutlineLook& l, const form::Value& value) { l.gap = ValueAs<float>(value); }},
      {"columns", [](OutlineLook& l, const form::Value& value) { l.columns = ValueAs<uint8_t>(value); }},
      {"letters", [](OutlineLook& l, const form::Value& value) { l.letters.size = ValueAs<float>(value); }},
      {"iconSize", [](OutlineLook& l, const form::Value& value) { l.icon = ValueAs<float>(value); }},
  };
  const auto* found = std::ranges::find(settings, setting.name, &std::pair<std::string_view, Set>::first);
  if (found != std::end(settings)) found->second(look, setting.value);
  return found != std::end(settings);
}

bool IsOfLook(const form::Setting& setting) {
  try {
    OutlineLook unused;
    return SetLook(unused, setting);
  } catch (const form::Misfit&) {
    return true;
  }
}
}

void OutlineBuilder::Complain(int line, const std::string& what) {
  const std::string complaint = fmt::format("{}:{}: {}", file, line, what);
  if (complaints.insert(complaint).second) Log::Error("{}", complaint);
}

void OutlineBuilder::MakeTop(const Outline& entry) {
  auto& top = root.Add<OutlineTop>();
  ClassInfo* type = ClassInfo::Find(entry.field);
  if (!type && !entry.field.empty()) Complain(entry.line, fmt::format("no class is entered as {}", entry.field));
  Become(root, entry, type, {});
  SetLate();
  if (root.Get<SubContentBase>()) root.GetOrAdd<FlowItem>().SetIgnored(true);
  const FlowItem* item = root.GetExact<FlowItem>();
  if (!item || (item->Ignored() && !item->floats) || entry.Is("grow")) {
    root.rect->Stretch();
  } else {
    root.rect->SetSizeDelta(FlowLayout::NaturalSize(*root.rect));
  }
  top.isBare = !root.rect->graphic;
}

OutlineLook OutlineBuilder::LookOf(const Outline& entry, const Letters& letters, Styles usual) {
  OutlineLook look;
  look.letters = letters;
  usual.insert(usual.end(), entry.styles.begin(), entry.styles.end());
  if (const auto unknown = look.Apply(std::move(usual)))
    Complain(entry.line, fmt::format("there is no style .{}", *unknown));
  for (const form::Setting& setting : entry.settings) {
    try {
      SetLook(look, setting);
    } catch (const form::Misfit& misfit) {
      Complain(entry.line, fmt::format("{}: {}", setting.name, misfit.what()));
    }
  }
  return look;
}

void OutlineBuilder::Restyle(Job& job, std::string_view usual) {
  job.usual.push_back(usual);
  job.look = LookOf(job.entry, job.handed, job.usual);
}

// In `item  card.card  label` the label lies beside its card, and a press on it does nothing. What shall lie over a
// card shares a `.stack` with it. In `item  .row  name  level` the two don't lie in the row, either.
static const Outline* BlankEntry(const Outline& entry) {
  if (entry.Is("stack") || entry.Is("free")) return nullptr;
  const auto isBlank = [&](const Outline& each) {
    const bool isGroup = each.field.empty() && (each.Is("row") || each.Is("column") || each.Is("tight"));
    return (each.Is("card") || each.Is("tab") || isGroup) && each.line == entry.line && each.children.empty() &&
           !each.HasCaption() && each.icon.empty() && each.copied.empty() && each.parts.empty();
  };
  const auto blank = std::ranges::find_if(entry.children, isBlank);
  const bool hasNeighbour = blank != entry.children.end() && std::next(blank) != entry.children.end();
  return hasNeighbour && std::next(blank)->line == entry.line ? &*blank : nullptr;
}

void OutlineBuilder::AddAll(Node& parent, const Outline& entry, const Letters& letters) {
  if (const Outline* blank = BlankEntry(entry))
    Complain(blank->line, fmt::format("{} stays blank: begin a line with it, and what follows lies on it",
                                      blank->field.empty() ? "." + blank->styles[0] : blank->field));
  for (const Outline& child : entry.children) Add(parent, child, letters);
}

void OutlineBuilder::Add(Node& into, const Outline& entry, const Letters& letters, const Styles& usual) {
  Node& parent = entry.Is("dialog") ? root : into;
  if (entry.field.empty()) {
    // No field has a dot in its name, so none takes a group for its part.
    const std::string name = entry.Is("close") ? "close" : "." + (entry.styles.empty() ? "" : entry.styles[0]);
    AddPart(parent, name, entry, nullptr, letters, usual);
    return;
  }
  const auto fields = Claim(entry.field, entry.line);
  if (fields.empty()) return;
  const auto typed = std::ranges::find_if(fields, [](const Named& each) { return each.field->Held().type; });
  const Named& main = typed == fields.end() ? fields[0] : *typed;
  const Field::Holding held = main.field->Held();
  const bool isSeveral = held.kind == FieldKind::Several;
  Node& part = isSeveral ? AddSeveral(parent, entry, main, letters, usual)
               : held.kind == FieldKind::Cell
                   ? AddCell(parent, entry, held.type, letters)
                   : AddPart(parent, LastStepOf(entry.field), entry, held.type, letters, usual);
  for (const Named& named : fields) {
    if (!isSeveral || named.field != main.field) Bind(named, part, entry.line);
  }
}

Node& OutlineBuilder::AddPart(Node& parent, std::string name, const Outline& entry, ClassInfo* type,
                              const Letters& letters, const Styles& usual) {
  Node* place = &parent;
  if (entry.Is("held")) {
    OutlineLook room;
    room.way = FlowLayout::Way::Held;
    room.grow = LookOf(entry, letters, usual).grow;
    dress::Box(*(place = &MakeNode("." + name, &parent)), room);
  }
  Node* part = entry.copied.empty() ? nullptr : AddCopy(*place, entry, type, letters);
  if (!part) {
    Node& made = MakeNode(name, place);
    part = &Become(made, entry, type, letters, usual);
    if (part != &made) made.SetName("." + name);  // it scrolls, and its content stands for the field
  }
  part->SetName(entry.settings.empty() ? name : LookOf(entry, {}, {}).name.value_or(name));
  if (entry.Is("held")) {
    Node& moved = *place->Children()[0];
    if (const FlowItem* item = moved.GetExact<FlowItem>()) {  // its room is as fixed as it is itself
      place->GetExact<FlowItem>()->SetMin(item->Min());
      place->GetExact<FlowItem>()->SetPreferred(item->Preferred());
    }
    moved.rect->Stretch();
  }
  if (entry.Is("hidden")) part->SetActive(false);
  return *part;
}

Node& OutlineBuilder::AddSeveral(Node& parent, const Outline& entry, const Named& named, const Letters& letters,
                                 const Styles& usual) {
  Outline& around = kept.emplace_back(entry);
  around.children.clear();
  if (!LookOf(entry, letters, usual).way) around.styles.emplace_back("row");
  Node& list = AddPart(parent, LastStepOf(entry.field), around, nullptr, letters, usual);

  // One line is repeated; several stand for one part each.
  const Field::Holding held = named.field->Held();
  const size_t count =
      entry.children.size() > 1 ? entry.children.size() : std::max<size_t>(held.count, entry.children.size());
  const Outline& plain = kept.emplace_back(Outline{});
  const Letters inside = LookOf(entry, letters, usual).letters;
  form::List parts;
  owners.push_back({});
  for (size_t i = 0; i < count; ++i) {
    const Outline& each = entry.children.empty() ? plain : entry.children[i % entry.children.size()];
    const Node& part =
        AddPart(list, std::to_string(i), each, held.type, inside, entry.Is("tabs") ? Styles{"tab"} : Styles{});
    form::Reference reference;
    reference.path = part.Path().substr(list.Path().size() + 1);
    parts.items.push_back({std::move(reference)});
  }
  owners.pop_back();
  try {
    named.field->Read(*named.owner, {std::move(parts)}, {&list, &root});
  } catch (const form::Misfit& misfit) {
    Complain(entry.line, misfit.what());
  }
  return list;
}

Node& OutlineBuilder::AddCell(Node& parent, const Outline& entry, ClassInfo* type, const Letters& letters) {
  owners.push_back({});
  Node& cell = AddPart(parent, LastStepOf(entry.field), entry, type, letters);
  owners.pop_back();
  cell.SetActive(false);
  if (cell.Parent() != &parent) {
    Complain(entry.line,
             "a cell that is held, or only a text or picture in a frame, needs a class of its own around it");
  }
  FlowLayout* flow = parent.GetExact<FlowLayout>();
  if (!flow || flow->way != FlowLayout::Way::Row) return cell;
  auto* list = parent.GetAbove<ScrollView>();
  flow->wraps = !list || !list->Horizontal() || &list->Content().node != &parent;
  // A row is as high before its copies come as afterwards: lists measure their rows while they are empty.
  if (FlowItem* item = parent.GetExact<FlowItem>(); item && item->Preferred().y < 0) {
    const float height = FlowLayout::NaturalSize(*cell.rect).y + flow->Padding().top + flow->Padding().bottom;
    item->SetMin({item->Min().x, std::max(item->Min().y, height)});
  }
  return cell;
}

Node* OutlineBuilder::AddCopy(Node& parent, const Outline& entry, ClassInfo* type, const Letters& letters) {
  const auto source = FindAsset<Template>(entry.copied);
  if (!source || source->isStandIn) {
    Complain(entry.line, fmt::format("there is no file {}", entry.copied));
    return nullptr;
  }
  if (!entry.children.empty()) Complain(entry.line, "a copy has its lines in its own file");
  Node& copy = CopyApart(source->Root());
  DestroyNow(copy.GetExact<OutlineTop>());
  copy.GetOrAdd<Rect>();
  copy.SetParent(&parent, Keep::Local);
  const FlowItem* item = copy.GetExact<FlowItem>();
  if (!item || !entry.styles.empty() || !entry.settings.empty()) {
    OutlineLook look = LookOf(entry, letters, {});
    const Vec2 own = item ? item->Preferred() : copy.rect->SizeDelta();
    look.size = {look.size.x < 0 && own.x > 0 ? own.x : look.size.x,
                 look.size.y < 0 && own.y > 0 ? own.y : look.size.y};
    look.covers = look.covers || (!look.anchor && look.grow == 0 && item && item->Ignored());
    if (item) copy.GetExact<FlowItem>()->SetIgnored(false);
    dress::Size(copy, look);
  }
  for (const form::Setting& setting : entry.settings) {
    if (!IsOfLook(setting)) lateSettings.push_back({&copy, ComponentOfType(copy, type), setting, entry.line});
  }
  AddComponents(copy, entry);
  if (const auto* group = parent.GetAbove<ToggleGroup>()) {  // its own file did not know of it
    for (Toggle* toggle : copy.GetAllBelow<Toggle>(true)) {
      if (!toggle->Group()) Bind(*toggle, "group", group->node);
    }
  }
  return &copy;
}

Node& OutlineBuilder::Become(Node& node, const Outline& written, ClassInfo* type, const Letters& letters,
                             const Styles& usual) {
  const bool isOfFirstPart = !type && !written.parts.empty() && ClassInfo::Find(written.parts[0].name);
  Component* widget = ComponentOfType(node, isOfFirstPart ? ClassInfo::Find(written.parts[0].name) : type);
  const Outline& entry = WithUsual(written, widget);
  if (widget) owners.push_back({widget, {}});
  AddComponents(node, entry);
  for (const form::Setting& setting : entry.settings) {
    if (!IsOfLook(setting)) lateSettings.push_back({&node, widget, setting, entry.line});
  }
  Job job{node, entry, widget, letters, usual, LookOf(entry, letters, usual)};
  Node& part = MakeWidget(job);
  if (widget) {
    Node* body = node.Find(".window/.body") ? node.Find(".window/.body") : node.Find(".body");
    AddUnnamed(body ? *body : node, job.look.letters);
    owners.pop_back();
  }
  return part;
}

void OutlineBuilder::AddComponents(Node& node, const Outline& entry) {
  for (const form::Part& part : entry.parts) {
    Component* component = ComponentOfType(node, ClassInfo::Find(part.name));
    if (!component) {
      Complain(entry.line, fmt::format("no class is entered as {}", part.name));
      continue;
    }
    component->SetEnabled(part.enabled);
    for (const auto& setting : part.settings) lateSettings.push_back({&node, component, setting, entry.line});
  }
  for (const std::string& sharer : entry.sharers) {
    for (const Named& named : Claim(sharer, entry.line)) Bind(named, node, entry.line);
  }
}

// Plain nodes and components show nothing; widgets follow at their owner's end, so that they work.
void OutlineBuilder::AddUnnamed(Node& node, const Letters& letters) {
  Component& owner = *owners.back().component;
  const auto isOfItsClass = [&](const Owner& each) {
    return each.component && &each.component->Class() == &owner.Class();
  };
  if (std::ranges::count_if(owners, isOfItsClass) > 1) return;  // classes may hold each other
  bool hasParts = false;
  for (const auto& field : owner.Class().fields) {
    const FieldKind kind = field->Held().kind;
    hasParts = hasParts || kind != FieldKind::Nothing;
    if (kind == FieldKind::Nothing || kind == FieldKind::Optional || owners.back().named.contains(field.get()))
      continue;
    const Node* blank = field->name.empty() || owner.Class().blank ? FindPart(owner.node, field->name) : nullptr;
    if (blank && (field->name.empty() || !blank->GetExact<FlowItem>())) continue;
    Outline& entry = kept.emplace_back();
    entry.field = field->name;
    const size_t before = node.Children().size();
    Add(node, entry, letters);
    if (node.Children().size() == before) continue;
    node.Children().back()->GetOrAdd<UnnamedMark>().field = fmt::format("{}.{}", PlainNameOf(owner), field->name);
  }
  if (hasParts && !owner.Class().blank && !owner.node.Get<Selectable>() && !owner.node.Get<ScrollView>()) {
    owner.node.GetOrAdd<OutlinedOwner>();
  }
}

// The fields of that name in the nearest owner that has one; else the next one whose path ends in it.
std::vector<OutlineBuilder::Named> OutlineBuilder::Claim(std::string_view name, int line) {
  const Component* nearest = nullptr;
  for (auto& [owner, taken] : owners | std::views::reverse) {
    if (!owner) break;
    std::vector<Named> found, byPath;
    for (const auto& field : owner->Class().fields) {
      if (field->Held().kind == FieldKind::Nothing || IsSetByTheKit(*owner, field->name)) continue;
      if (!nearest) nearest = owner;
      if (field->name == name) found.push_back({owner, field.get()});
      if (byPath.empty() && EndsInStep(field->name, name) && !taken.contains(field.get()))
        byPath = {{owner, field.get()}};
    }
    if (found.empty()) found = byPath;
    if (found.empty()) continue;
    if (std::ranges::all_of(found, [&](const Named& each) { return taken.insert(each.field).second; })) return found;
    Complain(line, fmt::format("{} is named twice", name));
    return {};
  }
  Complain(line, fmt::format("{} has no field {}", nearest ? PlainNameOf(*nearest) : "its owner", name));
  return {};
}

void OutlineBuilder::Bind(const Named& named, Node& part, int line) {
  try {
    const Field::Holding held = named.field->Held();
    if (held.kind == FieldKind::Several) throw form::Misfit("a list of parts needs a line of its own");
    const auto read = [&] { named.field->Read(*named.owner, {form::Reference{}}, {&part, &root}); };
    try {
      read();
    } catch (const form::Misfit&) {  // it shares the node, which has nothing of its kind yet
      ComponentOfType(part, held.type);
      read();
    }
  } catch (const form::Misfit& misfit) {
    Complain(line, fmt::format("{}: {}", named.field->name, misfit.what()));
  }
}

void OutlineBuilder::Bind(Component& widget, std::string_view fieldName, Node& part) {
  FieldCalled(widget, fieldName)->Read(widget, {form::Reference{}}, {&part, &part});
}

// A setting is its widget's, else that of another component of the node.
void OutlineBuilder::SetLate() {
  for (const auto& [node, widget, setting, line] : std::exchange(lateSettings, {})) {
    const auto hasIt = [&](const Component* each) { return each && FieldCalled(*each, setting.name); };
    const auto other = std::ranges::find_if(node->Components(), hasIt);
    Component* component = hasIt(widget) ? widget : other == node->Components().end() ? nullptr : *other;
    try {
      if (!component) throw form::Misfit("there is no such setting");
      FieldCalled(*component, setting.name)->Read(*component, setting.value, {node, &root});
    } catch (const std::exception& error) {
      Complain(line, fmt::format("{}: {}", setting.name, error.what()));
    }
  }
}
