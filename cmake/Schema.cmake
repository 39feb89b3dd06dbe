# The C++ made from schema/. It is made while CMake configures, which a build does again whenever the schema or the
# generator changed: the headers are there before anything compiles.
file(GLOB_RECURSE schema_files CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/schema/*
     ${CMAKE_SOURCE_DIR}/tools/generator/*.py ${CMAKE_SOURCE_DIR}/tools/generate.py)
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${schema_files})
find_package(Python3 REQUIRED COMPONENTS Interpreter)
execute_process(
  COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/tools/generate.py ${CMAKE_SOURCE_DIR}/schema ${CMAKE_BINARY_DIR}/generated
  OUTPUT_VARIABLE generated_sources
  OUTPUT_STRIP_TRAILING_WHITESPACE
  COMMAND_ERROR_IS_FATAL ANY)
string(REPLACE "\n" ";" generated_sources "${generated_sources}")
foreach(source ${generated_sources})
  string(REGEX MATCH "^[^/]+" folder ${source})
  list(APPEND generated_${folder} ${CMAKE_BINARY_DIR}/generated/${source})
endforeach()
