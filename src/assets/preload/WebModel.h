#pragma once
#include "assets/preload/WebGroup.h"
#include "framework/containers/LruCache.h"

struct FightModelWebModelArgs {
  int heroId = 0;
};
struct FightSkillWebModelArgs {
  int heroId = 0, skillId = 0;
};

// All files of a character's model or of a skill, loaded ahead and kept until `Release`.
class WebModel : public UnManagedPoolObj, public WebNode {
 public:
  WebModel(WebArgument argument, WebNodes parts) : partGroup(std::move(parts), {}), argument(std::move(argument)) {}

  std::string path() const override { return argument.path; }
  void Kill() override;
  bool isDone() const override;  // of its own path; the group tells of the parts

  WebGroup partGroup;

 private:
  void OnRelease() override;

  const WebArgument argument;
};

// The kinds differ in nothing but their files.
template <class Kind>
class WebModelOf : public WebModel {
 public:
  explicit WebModelOf(const WebArgument& argument) : WebModel(argument, Kind::GenerateWebNodes(argument)) {}
};

struct FightModelWebModel : WebModelOf<FightModelWebModel> {
  using WebModelOf::WebModelOf;
  static WebNodes GenerateWebNodes(const WebArgument& argument);
};
struct FightSkillWebModel : WebModelOf<FightSkillWebModel> {
  using WebModelOf::WebModelOf;
  static WebNodes GenerateWebNodes(const WebArgument& argument);
};
struct TownWebModel : WebModelOf<TownWebModel> {
  using WebModelOf::WebModelOf;
  static WebNodes GenerateWebNodes(const WebArgument& argument);
};

struct WebModelFactory {
  static std::shared_ptr<WebModel> CreateWebModel(const WebArgument& argument);  // none if no kind fits
};
