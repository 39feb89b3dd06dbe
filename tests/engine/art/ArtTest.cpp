/*
 * Checks the art library, which builds models, motions and stages from text, and the art in the
 * content folder. The first tests put texts in a map that the library reads through a callback, so
 * they need no files; the last two read content/builtin/art by a relative path and must run in the
 * folder that holds content. Broken text must give an empty result and a message with file and
 * line.
 */
#include "engine/art/ArtLibrary.h"
#include "engine/art/models/Figure.h"
#include "engine/art/models/Motion.h"
#include "engine/art/stages/NavigationText.h"
#include "engine/art/stages/StagePlan.h"
#include "engine/art/stages/WalkGrid.h"
#include "engine/device/Files.h"
#include "engine/looks/Mesh.h"
#include "kit/Play.h"

namespace {
struct Art : Play {
  std::map<std::string, std::string> files;
  art::Library library{[this](const std::string& file) -> Result<std::string> {
    if (!files.contains(file)) return Failure("there is no such file");
    return files.at(file);
  }};

  std::shared_ptr<Mesh> MeshOf(const std::string& text, art::Look look = {}) {
    // The map grows with each call, so every text gets a name of its own.
    const std::string file = std::to_string(files.size());
    files[file] = text;
    return art::MeshOf(library.FindModel(file + "/m"), std::move(look));
  }
};

TEST_F(Art, EveryShapeFacesOutwardAndKeepsWithinItsBoundsMirroredToo) {
  for (const auto* shape : {"Box", "Tube", "Tube top=(0,0)", "Ball", "Rock", "Hull", "Ring"}) {
    for (const auto* side : {"1", "-1"}) {
      SCOPED_TRACE(fmt::format("{} {}", shape, side));
      const auto mesh = MeshOf(fmt::format("m\n  p scale=({},1,1) +{} size=(4,1,9)", side, shape));
      EXPECT_TRUE(mesh->IsWaiting());
      const auto& at = mesh->Corners();
      const auto& order = mesh->Triangles();
      // Each triangle spans a tetrahedron with the origin, whose signed volume is a sixth of the
      // term added here. Triangles that face outward make the sum positive, so a mirrored shape
      // whose corner order was not turned round would come out negative.
      float volume = 0;
      for (size_t i = 0; i < order.size(); i += 3)
        volume += Dot(at[order[i]], Cross(at[order[i + 1]], at[order[i + 2]]));
      EXPECT_GT(volume / 6, 5);
      EXPECT_TRUE(std::ranges::all_of(at, [&](const Vec3& corner) { return mesh->Bounds().Contains(corner); }));
    }
  }
}

TEST_F(Art, ASeedPicksOneOfEachGroupAmongThoseThatTheTraitsAdmit) {
  const std::string hats =
      "m\n  a one=hat +Box at=(1,0,0)\n  b one=hat +Box at=(2,0,0)\n  c one=hat only=king +Box at=(3,0,0)";
  const auto worn = [&](std::vector<std::string> traits) {
    std::set<float> places;
    for (uint32_t seed = 0; seed < 20; ++seed) {
      const auto mesh = MeshOf(hats, {seed, traits});
      // 36 indices are 12 triangles, exactly one box.
      EXPECT_EQ(mesh->Triangles().size(), 36u);
      // The box is one unit wide, so its first corner lies half a unit below its place: 0.5 + 0.5
      // = 1 for a.
      places.insert(mesh->Corners()[0].x + .5f);
    }
    return places;
  };
  EXPECT_EQ(worn({}), (std::set<float>{1, 2}));
  EXPECT_EQ(worn({"king"}), (std::set<float>{1, 2, 3}));
}

TEST_F(Art, MistakesAreToldOnceWithTheirLine) {
  // The motions case needs a model that exists, so that the unknown bone is its only mistake.
  files["rig"] = "m\n  arm bone=true";
  const std::tuple<std::string, std::string, std::string> cases[] = {
      {"shape", "m\n  p +Cube", "line 2: no shape is called \"Cube\""},
      {"setting", "m\n\n  p +Box width=2", "line 3: width: there is no \"width\""},
      {"paint", "m +Box paint=rust", "line 1: no paint is called \"rust\""},
      {"itself", "m\n  p use=m", "line 2: no model \"m\" comes before"},
      {"circle", "m\n  p use=circle/m", "line 2: no model \"circle/m\" comes before"},
      {"crowd", "m\n  p row=(1e9,1,0,0)", "line 2: a piece has 1 to 200 copies"},
      {"form", "m\n   p", "line 2: 3 blanks"},
      {"motions", "rig model=rig/m\nrest\n  leg turn=[(0,0,0)]", "line 3: no bone is called \"leg\""},
      {"stages/fine", "land area=(0,0,9,9) cell=0", "line 1: that makes too many cells"},
      {"stages/odd", "land area=(0,0,9,9)\nvolcano", "line 2: a stage has no \"volcano\""},
  };
  for (const auto& [file, text, mistake] : cases) {
    files[file] = text;
    ExpectError(fmt::format("art/{}: {}", file, mistake));
    // Asking again must neither succeed nor add a message: in the end there is one mistake per
    // case.
    for (int asked = 0; asked < 2; ++asked) {
      if (file == "motions") {
        EXPECT_FALSE(library.FindMotions(file));
      } else {
        // substr(7) drops "stages/", which FindStage puts in front by itself.
        EXPECT_FALSE(file.contains('/') ? !!library.FindStage(file.substr(7)) : !!library.FindModel(file + "/m"));
      }
    }
  }
  EXPECT_EQ(library.Mistakes().size(), std::size(cases));
}

TEST_F(Art, AWalkThatBeginsInAHouseIsRefused) {
  files["town"] = "house blocks=(4,4)";
  // The walk starts where the house stands, on ground that it blocks.
  files["stages/s"] =
      "land area=(0,0,20,20) floor=1\nput model=town/house at=(10,10)\nwalk from=(10,10) area=(0,0,20,20)";
  EXPECT_FALSE(art::NavigationText(*library.FindStage("s"), "s"));
}

TEST_F(Art, RoadsCanBeWalked) {
  for (const auto& entry : std::filesystem::directory_iterator("content/builtin/art/stages")) {
    const auto plan = TheArt().FindStage(entry.path().stem());
    if (!plan || !plan->walk || plan->walk->sails) continue;
    const auto& walk = *plan->walk;
    const auto patches = art::WalkGrid(*plan).Patches();
    const auto isOpen = [&](Vec2 place) {
      // Patches are measured in cells from the near left corner of the area, so a place is shifted
      // and divided by the cell size before it is compared.
      const Vec2 cell = (place - Vec2{walk.area.left, walk.area.near}) / walk.cell;
      return std::ranges::any_of(patches, [&](const auto& patch) {
        return art::Plot(patch.left, patch.near, patch.right, patch.far).Contains(cell);
      });
    };
    for (const auto& path : plan->paths)
      for (const Vec2 corner : path.through)
        if (walk.area.Contains(corner))
          EXPECT_TRUE(isOpen(corner)) << entry.path().stem() << corner.x << "," << corner.y;
  }
}

TEST_F(Art, ThatShipsIsWithoutMistakes) {
  const std::filesystem::path folder = "content/builtin/art";
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (!entry.is_regular_file()) continue;
    const std::string name = entry.path().stem();
    // A piece can only use models that come before it, so the last model of a file may rest on all
    // the others; that is the one asked for below.
    const auto last = form::Read(*ReadFile(entry.path()))->back().name;
    SCOPED_TRACE(name);
    // Files in a subfolder are stages; in the folder itself the ending _motions tells motions from
    // models.
    if (entry.path().parent_path() != folder) {
      EXPECT_TRUE(TheArt().FindStage(name));
    } else if (name.ends_with("_motions")) {
      EXPECT_TRUE(TheArt().FindMotions(name));
    } else {
      EXPECT_TRUE(TheArt().FindModel(name + "/" + last));
    }
  }
}
}
