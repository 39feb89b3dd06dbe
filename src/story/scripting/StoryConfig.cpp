/*
 * Reads XML into the records from which stories are made, using the names that fields::Visit
 * supplies as keys. A story's settings come first, then its conditions and commands, where the
 * type name of an element picks the alternative of a variant. A ConfigError thrown anywhere below
 * ReadDocument becomes a failed Result there, so a caller gets either the whole document or a
 * message, not a part of it.
 */
#include "story/scripting/StoryConfig.h"

#include "base/Fields.h"
#include "scene/level/config/ConfigElement.h"
#include "startup/loading/FadeInEffect.h"

namespace {
template <class Record>
void ReadFields(const ConfigElement& element, Record& record) {
  fields::Visit(record, [&](std::string_view name, auto& field) {
    // Copied because the readers take a C string, and a string_view need not end in a null
    // character.
    const std::string key(name);
    if constexpr (std::same_as<std::remove_cvref_t<decltype(field)>, std::vector<std::string>>) {
      element.ReadChild(key.c_str(), field);
    } else {
      element.Read(key.c_str(), field);
    }
  });
}

// Of the class that the element names.
template <class... Record>
void ReadRecord(const ConfigElement& element, std::variant<Record...>& record) {
  const auto readAs = [&]<class One>(std::type_identity<One>) {
    // The name is compared before emplace, so only the matching type replaces what the variant
    // held by default.
    if (TypeName<One>() != element.TypeName()) return false;
    ReadFields(element, record.template emplace<One>());
    return true;
  };
  if (!(readAs(std::type_identity<Record>()) || ...)) {
    // An unknown name is refused instead of skipped, and fails the whole document.
    throw ConfigError(fmt::format("a story knows no \"{}\"", element.TypeName()));
  }
}

std::vector<SceneEventData> ReadStories(const ConfigElement& list) {
  std::vector<SceneEventData> stories;
  for (const ConfigElement& item : list.Items()) {
    SceneEventData& story = stories.emplace_back();
    // The cast limits the visit to the plain settings; the two lists need a type chosen for each
    // item and are read below.
    ReadFields(item, static_cast<StorySettings&>(story));
    for (const auto& condition : item.Child("m_condition_data_list").Items()) {
      ReadRecord(condition, story.m_condition_data_list.emplace_back());
    }
    for (const auto& command : item.Child("m_content_data_list").Items()) {
      CommandData& data = story.m_content_data_list.emplace_back();
      // The delay is stored beside the variant, not in it, so ReadRecord would not fill it.
      command.Read("delayTime", data.delayTime);
      ReadRecord(command, data.record);
    }
  }
  return stories;
}

// The return type is spelled out because the body returns both values and Failures, from which no
// single type could be deduced.
template <class Read>
auto ReadDocument(std::string_view xml, Read read) -> Result<decltype(read(ConfigElement({})))> {
  pugi::xml_document document;
  if (const auto parsed = document.load_buffer(xml.data(), xml.size()); !parsed) {
    return Failure("{} at byte {}", parsed.description(), parsed.offset);
  }
  try {
    // The elements refer to the parsed document, which is destroyed on return, so what `read`
    // gives back must not keep any of them.
    return read(ConfigElement(document.document_element()));
  } catch (const ConfigError& error) {
    return Failure("{}", error.what());
  }
}
}

Result<StoryConfig> StoryConfig::Read(std::string_view xml) {
  return ReadDocument(xml, [](const ConfigElement& root) {
    return StoryConfig{LevelConfig::ReadObjects(root.Child("areaDataList")), ReadStories(root.Child("storyEventList"))};
  });
}

Result<std::vector<SceneEventData>> StoryConfig::ReadStoriesOfLevel(std::string_view xml) {
  return ReadDocument(xml, [](const ConfigElement& root) { return ReadStories(root.Child("defaultEventList")); });
}
