/*
 * Loads templates from bytes and keeps each node tree for as long as its Template lives. The first
 * bytes decide the way: an outline goes through the page kit, other text through the form reader
 * and MakeNodes. Both ways end in a Template that owns its one top node, and a blank one can be
 * built from a class name alone.
 */
#include "engine/templates/Template.h"

#include "engine/templates/Outline.h"
#include "engine/widgets/BlankLayout.h"

Template::Template(std::string name, Node& root) : root(&root) { this->name = std::move(name); }

Template::~Template() { DestroyNow(root); }

Node& Copy(const Template& source, Node* parent, Keep keep) { return Copy(source.Root(), parent, keep); }

std::shared_ptr<Template> BlankTemplate(std::string_view className) {
  auto info = ClassInfo::Find(className);
  if (!info || !info->make) return nullptr;
  auto& root = *new Node(std::string(className), nullptr, nullptr);
  // Made this early so that the tree has an owner, and is destroyed if a later step throws.
  auto made = std::make_shared<Template>(root.Name(), root);
  root.Add<Rect>().Stretch();
  root.Add<BlankBackdrop>();
  if (info->blank) info->blank(root);
  // Making the node blank may have added the component already, and a second must not join it.
  auto existing = std::ranges::find(root.Components(), info, [](auto* component) { return &component->Class(); });
  // Binding is what makes the declared parts that are still missing.
  BindFields(existing == root.Components().end() ? root.Add(*info) : **existing);
  return made;
}

static Result<std::shared_ptr<Asset>> ReadOutlined(std::string_view bytes, const std::string& name) {
  // Takes what follows the mark on the first line as the file name for messages. The caller has
  // checked for the mark, without which this cut would be wrong.
  const std::string file(bytes.substr(0, bytes.find('\n')).substr(Outline::FileMark.size()));
  const auto outline = Outline::Read(bytes);
  if (!outline) return Failure("{}: {}", file, outline.error());
  if (!outlineKit.make) return Failure("this program has no page kit");
  return std::make_shared<Template>(name, *outlineKit.make(*outline, file));
}

static Result<std::shared_ptr<Asset>> ReadTemplate(std::string_view bytes, const std::string& name) {
  if (bytes.starts_with(Outline::FileMark)) return ReadOutlined(bytes, name);
  auto written = form::Read(bytes);
  if (!written) return std::unexpected(written.error());
  if (written->size() != 1) return Failure("a template has one top node, not {}", written->size());
  return std::make_shared<Template>(name, *MakeNodes(*written, name).at(0));
}

// The class of that name, with all parts blank, takes the place of a missing template.
static std::shared_ptr<Asset> StandIn(const std::string& path) {
  // `Common/TopBar` gives `TopBar`. Without a slash, `rfind` gives npos, which plus one is 0, so
  // the whole path is the name.
  return BlankTemplate(path.substr(path.rfind('/') + 1));
}

static AssetMaker maker{AssetType::Template, &ReadTemplate, &StandIn};
