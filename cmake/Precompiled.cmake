# Headers that nearly every file includes, compiled once: the standard ones for the foundation, with the engine's
# core for all that stands on it, with the test library for the tests of those.
separate_arguments(header_flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${build_type}}")
function(precompile name)
  set(pch ${CMAKE_BINARY_DIR}/${name}.pch)
  add_custom_command(
    OUTPUT ${pch}
    COMMAND ${CMAKE_SOURCE_DIR}/cmake/precompile.sh ${CMAKE_SOURCE_DIR}/cmake/${name}.h ${pch}
            ${CMAKE_CXX_COMPILER} -std=c++23 ${header_flags} ${common_flags} -I${CMAKE_SOURCE_DIR}/src
    DEPENDS cmake/${name}.h cmake/precompile.sh
    DEPFILE ${pch}.d
    COMMENT "Precompiling ${name}.h"
    VERBATIM)
  add_custom_target(${name} DEPENDS ${pch})
endfunction()
precompile(StandardHeaders)
precompile(EngineHeaders)
precompile(TestHeaders)

function(use_precompiled target name)
  set(pch ${CMAKE_BINARY_DIR}/${name}.pch)
  add_dependencies(${target} ${name})
  target_compile_options(${target} PRIVATE -include-pch ${pch})
  get_target_property(sources ${target} SOURCES)
  set_property(SOURCE ${sources} APPEND PROPERTY OBJECT_DEPENDS ${pch})
endfunction()
