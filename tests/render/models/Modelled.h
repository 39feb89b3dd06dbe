/*
 * Supplies model tests with materials, a particle template and a small animated model, built from
 * text instead of the game's own assets. The constructor writes the asset files, and MakeModel
 * then builds a node tree that refers to them and initializes its kit. Table rows and files that a
 * kit reads while it is initialized must therefore be given before MakeModel.
 */
#pragma once
#include "assets/AssetManager.h"
#include "engine/bundles/FindAsset.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/templates/Template.h"
#include "kit/game/GivenAssets.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/SailorAnimation.h"

// A test with a tiny model of its own, number 7: a body, a hat and a sword on a few bones.
struct Modelled : Play {
  static constexpr int id = 7;
  static constexpr float tick = 0.25f;  // adds up without rounding

  // Only the skin declares a glow, so a test can read 0 from it and can tell whether one was added
  // to the ice.
  Modelled() {
    GivenAssets();
    GivenFile("Materials/skin.material", "skin +Material _Glow=0");
    GivenFile("Materials/ice.material", "ice +Material");
    GivenFile("Materials/stone.material", "stone +Material");
    GivenFile("Particles/spark.template", "spark +Particles\n  trail");
  }

  static void GivenFile(const std::string& path, std::string_view text) {
    const std::filesystem::path folder = ThePaths().persistent + "/given";
    std::filesystem::create_directories((folder / path).parent_path());
    // The stream is a temporary, so the file is closed and complete before the folder is added. A
    // file with the same path is overwritten.
    std::ofstream(folder / path) << text;
    TheAssetSources().AddFolder(folder);
  }

  // A copy, as everything in the game is.
  static Node& Written(std::string_view text) {
    // Text that can't be read fails at value(), and text without a node at at(0). Further root
    // nodes are ignored.
    const Template written("written", *MakeNodes(form::Read(text).value(), "written").at(0));
    return Copy(written);
  }

  static ModelRenderKit& MakeModel() {
    // The pieces join into one text. Line breaks and indents in the last piece shape the tree, so
    // they must not be reformatted.
    Node& model = Written(
        R"(hero +Animator controller={clips=[{name="stand", length=1, loop=true}, {name="dizzy", length=1, loop=true},)"
        R"( {name="hit", length=1}, {name="cast", length=2}], layers=[{states=[{name="stand"}, {name="dizzy"},)"
        R"( {name="hit"}, {name="cast"}, {name="pose", clip="hit"}]}, {name="Face", states=[{name="stand"},)"
        R"( {name="hit"}]}]} +SailorAnimation)"
        R"( +ModelRenderKit modelId=7 allInvolveMaterials=[asset"Materials/ice", asset"Materials/stone"]
  body +SkinnedRenderer materials=[asset"Materials/skin"]
  hat +SkinnedRenderer materials=[asset"Materials/skin"]
  sword +SkinnedRenderer materials=[asset"Materials/skin"]
  root pos=(2,0,0)
    "Bip001 Spine" pos=(0,1,0)
      "Bip001 HeadNub" pos=(0,1,0))");
    auto& kit = *model.Get<ModelRenderKit>();
    kit.Initialize();
    return kit;
  }

  void Ticks(int count) { Frames(count, tick); }
  static SailorAnimation& AnimationOf(const ModelRenderKit& kit) { return *kit.node.Get<SailorAnimation>(); }
  static bool IsHeld(const std::string& path) { return AssetManager::Instance().WillLoadAsset(path); }
};
