# Every folder of src/ is an object library of that name, every folder of tests/ a test program: a new file
# needs no list to be edited, only a new folder that wants a package says so below.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(GTest REQUIRED)
pkg_check_modules(packages REQUIRED IMPORTED_TARGET
  fmt libcurl openssl zlib libzip pugixml libpng libjpeg cpp-httplib lua5.4 sdl2 freetype2 harfbuzz)

include_directories(${CMAKE_SOURCE_DIR}/src ${CMAKE_BINARY_DIR}/generated)

function(sources_below folder out)
  file(GLOB_RECURSE found CONFIGURE_DEPENDS ${folder}/*.cpp)
  set(${out} ${found} PARENT_SCOPE)
endfunction()

# The foundation stands alone and may be tested without the game above it.
set(foundation base engine protocol tables)
function(headers_for folder out)
  if(folder MATCHES "^(base|protocol|tables)$")
    set(${out} StandardHeaders PARENT_SCOPE)
  else()
    set(${out} EngineHeaders PARENT_SCOPE)
  endif()
endfunction()

file(GLOB folders RELATIVE ${CMAKE_SOURCE_DIR}/src CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/*)
set(everything)
foreach(folder ${folders})
  sources_below(${CMAKE_SOURCE_DIR}/src/${folder} sources)
  if(sources AND NOT folder STREQUAL "app")
    add_library(${folder} OBJECT ${sources} ${generated_${folder}})
    target_link_libraries(${folder} PUBLIC PkgConfig::packages Threads::Threads)
    headers_for(${folder} headers)
    use_precompiled(${folder} ${headers})
    list(APPEND everything ${folder})
  endif()
endforeach()

# What a program above `folder` is linked from: the layers below it, or everything for the game's own folders.
function(link_layers program folder)
  set(layers ${everything})
  if(folder IN_LIST foundation)
    set(layers base ${folder})
    if(folder STREQUAL "tables")
      list(APPEND layers protocol)
    endif()
  endif()
  list(REMOVE_DUPLICATES layers)
  foreach(layer ${layers})
    if(TARGET ${layer})
      target_link_libraries(${program} PRIVATE ${layer})
    endif()
  endforeach()
  headers_for(${folder} headers)
  use_precompiled(${program} ${headers})
endfunction()

# All table files, with the rows of content/tables/.
set(table_files ${CMAKE_BINARY_DIR}/content/tables)
file(GLOB rows CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/tables/*.rows)
add_custom_command(OUTPUT ${table_files}/TableText.csv
  COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/tools/make_tables.py
          ${CMAKE_SOURCE_DIR}/schema ${CMAKE_SOURCE_DIR}/content/tables ${table_files}
  DEPENDS ${rows} ${schema_files} VERBATIM)

# What the client needs to start lies in content/ as loose files, and beside the program as bundles.
add_executable(pack_content ${CMAKE_SOURCE_DIR}/tools/pack_content.cpp)
link_layers(pack_content engine)
set(package ${CMAKE_BINARY_DIR}/client!assets)
file(GLOB_RECURSE content CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/*)
add_custom_command(OUTPUT ${package}/builtin.ab
  COMMAND pack_content ${CMAKE_SOURCE_DIR}/content ${CMAKE_BINARY_DIR}/content ${package}
  DEPENDS pack_content ${content} ${table_files}/TableText.csv VERBATIM)
add_custom_target(content ALL DEPENDS ${package}/builtin.ab)

sources_below(${CMAKE_SOURCE_DIR}/src/app app_sources)
if(app_sources)
  add_executable(client ${app_sources})
  target_compile_definitions(client PRIVATE CLIENT_VERSION="${PROJECT_VERSION}")
  link_layers(client app)
  add_dependencies(client content)
  set_target_properties(client PROPERTIES ENABLE_EXPORTS ON)  # the log names the functions that asked for a missing text
endif()

if(SANITIZE)
  enable_testing()
  file(GLOB folders RELATIVE ${CMAKE_SOURCE_DIR}/tests CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/*)
  list(REMOVE_ITEM folders kit)
  sources_below(${CMAKE_SOURCE_DIR}/tests/kit kit_sources)
  file(GLOB engine_kit_sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/kit/*.cpp)  # what needs no game
  foreach(folder ${folders})
    sources_below(${CMAKE_SOURCE_DIR}/tests/${folder} sources)
    if(sources)
      add_executable(test_${folder} ${sources})
      target_include_directories(test_${folder} PRIVATE ${CMAKE_SOURCE_DIR}/tests)
      target_link_libraries(test_${folder} PRIVATE GTest::gmock GTest::gtest)
      link_layers(test_${folder} ${folder})
      add_dependencies(test_${folder} content)
      add_test(NAME ${folder} COMMAND test_${folder} --gtest_brief=1 WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
      if(folder STREQUAL "engine")
        target_sources(test_${folder} PRIVATE ${engine_kit_sources})
      elseif(folder IN_LIST foundation)
        target_link_libraries(test_${folder} PRIVATE GTest::gtest_main)
      else()
        target_sources(test_${folder} PRIVATE ${kit_sources})
      endif()
    endif()
  endforeach()
endif()

# Figures are measured in release builds only: `bench/run` builds and reads them.
if(CMAKE_BUILD_TYPE STREQUAL "Release")
  file(GLOB folders RELATIVE ${CMAKE_SOURCE_DIR}/bench CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/bench/*)
  add_custom_target(bench)
  foreach(folder ${folders})
    sources_below(${CMAKE_SOURCE_DIR}/bench/${folder} sources)
    if(sources)
      add_executable(bench_${folder} EXCLUDE_FROM_ALL ${sources})
      link_layers(bench_${folder} ${folder})
      target_link_libraries(bench_${folder} PRIVATE benchmark_main benchmark)
      add_dependencies(bench_${folder} content)
      add_dependencies(bench bench_${folder})
    endif()
  endforeach()
endif()
