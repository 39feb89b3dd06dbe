/*
 * Checks how Lua modules and engine components call each other. Shelf is offered to scripts by
 * name through its Class entry; each test loads a short script, creates a table from it or finds
 * one, and passes the shelf in as an argument. Values, functions and errors cross in both
 * directions, and a script function can also run step by step over frames.
 */
#include "engine/device/ScriptModule.h"

#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"
#include "kit/Play.h"

namespace {
struct Shelf : Component {
  void Put(const std::string& name, float price, int64_t owner) { all += fmt::format("{} {} {};", name, price, owner); }
  int Count() { return 3; }
  void Listen(ScriptObject function) { listener = function; }
  Component* Self() { return this; }
  void Break() { throw InvalidOperation("the shelf broke"); }

  std::string all;
  ScriptObject listener;
};
// Scripts reach the shelf through these names. An operation that is not listed, such as Steal
// below, is refused with an error that names it.
static Class<Shelf> entry{"Shelf",
                          {{"Put", &Shelf::Put},
                           {"Count", &Shelf::Count},
                           {"Listen", &Shelf::Listen},
                           {"Self", &Shelf::Self},
                           {"Break", &Shelf::Break}}};

struct ScriptModuleTest : Play {
  // A script that fails to load is reported here and gives an empty module, so the error is not
  // read as if it were a module.
  static ScriptModule Load(std::string_view source) {
    auto module = ScriptModule::Load(source, "shop.lua");
    EXPECT_TRUE(module) << module.error();
    return module ? *module : ScriptModule();
  }
  Shelf& shelf = MakeNode("Shelf").Add<Shelf>();
};
}

TEST_F(ScriptModuleTest, ItsClassesDriveAPage) {
  const ScriptModule module = Load(R"(
    Base = {}
    function Base:DoClose(now) return now and "at once" or "soon" end
    Pages = { Shop = setmetatable({}, { __index = Base }) }
    function Pages.Shop:init(name, shelf) self.name, self.shelf = name, shelf end
    function Pages.Shop:DoOpen()
      self.shelf:Put(self.name, 2, 1 << 40)
      self.shelf:Put("b", 0.5, 7)
      self.shelf:Listen(function(n) self.heard = n + self.shelf:Count() end)
      return self.shelf == self.shelf:Self()
    end
  )");
  // Create passes the two arguments on to init.
  const ScriptObject shop = module.Create("Pages.Shop", std::array<Any, 2>{"a", &shelf});
  EXPECT_EQ(module.Call(shop, "DoOpen").Get<bool>(), true);
  // 1 << 40 needs more than 32 bits and must arrive unrounded as an integer, while the 2 is turned
  // into a float.
  EXPECT_EQ(shelf.all, "a 2 1099511627776;b 0.5 7;");
  EXPECT_EQ(module.Call(shop, "DoClose", std::array<Any, 1>{true}).Get<std::string>(), "at once");
  // The script's function is called from this side and calls Count on the shelf in turn.
  shelf.listener(std::array<Any, 1>{4});
  EXPECT_FALSE(module.Find("Pages.None"));
  // Looking below a missing name finds nothing instead of failing.
  EXPECT_FALSE(module.Find("Pages.Shop.x.y"));
  EXPECT_THROW(module.Create("None"), KeyNotFound);
  EXPECT_THROW(module.Call(shop, "DoRefresh"), KeyNotFound);
}

TEST_F(ScriptModuleTest, ErrorsOfBothSidesArrive) {
  const ScriptModule module = Load(R"(
    Shop = {}
    function Shop:Fail() error("sold out") end
    function Shop:Use(shelf) shelf:Break() end
    function Shop:Miss(shelf) shelf:Steal() end
    function Shop:Point(shelf) shelf[true](shelf) end
    function Shop:Catch(shelf) return select(2, pcall(shelf.Break, shelf)) end
  )");
  const ScriptObject shop = module.Create("Shop");
  // Gives the message of an InvalidOperation, or an empty text if the call succeeds. Other
  // exceptions pass through and fail the test.
  const auto why = [&](const char* operation) -> std::string {
    try {
      module.Call(shop, operation, std::array<Any, 1>{&shelf});
      return "";
    } catch (const InvalidOperation& error) {
      return error.what();
    }
  };
  EXPECT_EQ(why("Fail"), "shop.lua:3: sold out");
  // An exception thrown by the component crosses the script and arrives with its own message,
  // without a script position in front.
  EXPECT_EQ(why("Use"), "the shelf broke");
  EXPECT_EQ(why("Point"), "operations are called by their names");
  EXPECT_NE(why("Miss").find("has no operation \"Steal\""), std::string::npos);
  // The script can also catch it: pcall returns false and the message, and select picks the
  // second.
  EXPECT_EQ(module.Call(shop, "Catch", std::array<Any, 1>{&shelf}).Get<std::string>(), "the shelf broke");
  const Any gone(&shelf);
  DestroyNow(&shelf.node);
  // The value was made while the shelf lived. Using it after the node is destroyed must throw and
  // not reach into the dead component.
  EXPECT_THROW(module.Call(shop, "Use", std::array<Any, 1>{gone}), InvalidOperation);
}

TEST_F(ScriptModuleTest, ReachesNothingOutside) {
  // A name that does exist makes the assert fail, which fails the load and is reported with that
  // name.
  Load(R"(for _, name in ipairs{"io", "os", "package", "debug", "require", "load", "loadfile", "dofile"} do
            assert(_G[name] == nil, name)
          end)");
  EXPECT_EQ(ScriptModule::Load("x = = 1", "shop.lua").error(), "shop.lua:1: unexpected symbol near '='");
  // The escape byte marks precompiled Lua code, and only source text is accepted.
  EXPECT_EQ(ScriptModule::Load("\x1bLua machine code", "shop.lua").error(),
            "attempt to load a binary chunk (mode is 't')");
  // The top level of a script runs during loading, so an error there makes Load fail.
  EXPECT_FALSE(ScriptModule::Load("error('not today')", "shop.lua"));
}

TEST_F(ScriptModuleTest, GoesOnOverFrames) {
  const ScriptModule module = Load(R"(
    Shop = {}
    function Shop:Sell(shelf)
      return function() for i = 1, 3 do shelf:Put("x", i, 0) coroutine.yield() end end
    end
  )");
  const Any steps = module.Call(module.Find("Shop"), "Sell", std::array<Any, 1>{&shelf});
  // The first step runs at once, before any frame, and each yield then waits for the next frame.
  const Running running = shelf.Run(RunSteps(steps.Get<ScriptObject>()));
  EXPECT_EQ(shelf.all, "x 1 0;");
  Frames(1);
  EXPECT_EQ(shelf.all, "x 1 0;x 2 0;");
  // One frame for the third step and one in which the loop ends and the routine is done.
  Frames(2);
  EXPECT_TRUE(running.Done());
}
