#pragma once
#include "engine/templates/Outline.h"
#include "ui/kit/Dress.h"

// Makes the nodes of one outline, and binds the fields of their owners to them. What is wrong is logged with file and
// line, and left out. Its source files: fields and settings, widgets, lists, frames.
class OutlineBuilder {
 public:
  OutlineBuilder(std::string file, Node& root) : file(std::move(file)), root(root) {}

  void MakeTop(const Outline& entry);
  static bool MakeRow(Node& row, ClassInfo& rowClass);  // where a list has kept the lines for it

 private:
  using Letters = OutlineLook::Letters;
  using Styles = std::vector<std::string_view>;

  // A node that is becoming what its entry says.
  struct Job {
    Node& node;
    const Outline& entry;
    Component* widget;  // none: a plain node
    Letters handed;     // from above
    Styles usual;       // beside those of the entry
    OutlineLook look;
  };
  struct Owner {
    Component* component;  // none: what is inside is repeated, so it cannot name the fields of those outside
    std::set<const Field*> named;
  };
  struct Named {
    Component* owner;
    const Field* field;
  };
  struct LateSetting {
    Node* node;
    Component* widget;
    form::Setting setting;
    int line;
  };

  // Fields and settings.
  void Add(Node& parent, const Outline& entry, const Letters& letters, const Styles& usual = {});
  void AddAll(Node& parent, const Outline& entry, const Letters& letters);
  Node& AddPart(Node& parent, std::string name, const Outline& entry, ClassInfo* type, const Letters& letters,
                const Styles& usual = {});
  Node& AddSeveral(Node& parent, const Outline& entry, const Named& named, const Letters& letters, const Styles& usual);
  Node& AddCell(Node& parent, const Outline& entry, ClassInfo* type, const Letters& letters);
  Node* AddCopy(Node& parent, const Outline& entry, ClassInfo* type, const Letters& letters);
  Node& Become(Node& node, const Outline& written, ClassInfo* type, const Letters& letters, const Styles& usual = {});
  void AddComponents(Node& node, const Outline& entry);
  void AddUnnamed(Node& node, const Letters& letters);
  std::vector<Named> Claim(std::string_view name, int line);
  void Bind(const Named& named, Node& part, int line);
  static void Bind(Component& widget, std::string_view fieldName, Node& part);
  OutlineLook LookOf(const Outline& entry, const Letters& letters, Styles usual);
  void Restyle(Job& job, std::string_view usual);
  void SetLate();
  void Complain(int line, const std::string& what);

  // Widgets. Each answers the node that stands for its field.
  const Outline& WithUsual(const Outline& entry, const Component* widget);
  Node& MakeWidget(Job& job);
  Node& MakeGroup(Job& job);
  Node& MakeLabel(Job& job);
  Node& MakePicture(Job& job);
  Node& MakeButton(Job& job);
  Node& MakeToggle(Job& job);
  Node& MakeBar(Job& job);
  Node& MakeRedPoint(Job& job);
  Node& MakeBlank(Job& job);
  Node* Frame(Job& job, const OutlineLook& look);
  void AddWords(Node& node, const Outline& entry, const OutlineLook& look, std::string fallback = {});
  std::shared_ptr<const struct Sprite> IconOf(const Outline& entry, float size);
  static std::string CaptionOf(const Outline& entry);
  static Node& Wrap(Node& node);

  // Lists.
  Node& MakeList(Job& job);
  Node& MakeScroller(Node& node, OutlineLook look);
  void AddRow(Node& list, const char* name, const Job& job);

  // Frames.
  void MakeFramed(Job& job);
  void MakeWindow(Node& ground, Job& job, std::string title);
  void MakeTitleBar(Node& bar, const Job& job, std::string title, bool showsCoins);
  Node& MakeBody(Node& frame, const Job& job, const Letters& letters);

  const std::string file;
  Node& root;
  std::vector<Owner> owners;
  std::vector<LateSetting> lateSettings;  // they may refer to nodes that come after them
  std::deque<Outline> kept;               // entries that the builder has written itself
  std::set<std::string> complaints;
};
