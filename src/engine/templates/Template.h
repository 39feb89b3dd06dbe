#pragma once
#include "engine/nodes/Asset.h"
#include "engine/nodes/Node.h"
#include "engine/templates/Form.h"

// A tree of nodes outside of every scene, from which copies are made.
class Template : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Template;

  Template(std::string name, Node& root);  // which it owns from now on
  ~Template() override;

  const Node& Root() const { return *root; }

 private:
  Node* root;
};

Node& CopyApart(const Node& source);  // outside of every scene, with the source's own name
Node& Copy(const Template& source, Node* parent = nullptr, Keep keep = Keep::Local);

// Makes the written nodes outside of every scene, where no life call is made. What cannot be made, an unknown class or
// a reference to a missing node, is logged with `file` and line and left out.
std::vector<Node*> MakeNodes(const std::vector<form::Node>& written, const std::string& file);

// A template of the component class of that name, with all that it declares made blank; none for an unknown class.
std::shared_ptr<Template> BlankTemplate(std::string_view className);
