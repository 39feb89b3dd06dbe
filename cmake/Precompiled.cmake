# Headers that nearly every file includes, compiled once: the standard ones for the foundation, with the engine's
# core for all that stands on it, with the test library for the tests of those.
separate_arguments(header_flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${build_type}}")
function(precompile name)  # NAME [FLAGS...]
  set(pch ${CMAKE_BINARY_DIR}/${name}.pch)
  add_custom_command(
    OUTPUT ${pch}
    COMMAND ${CMAKE_SOURCE_DIR}/cmake/precompile.sh ${CMAKE_SOURCE_DIR}/cmake/${name}.h ${pch}
            ${CMAKE_CXX_COMPILER} -std=c++23 ${header_flags} ${common_flags} ${ARGN} -I${CMAKE_SOURCE_DIR}/src
    DEPENDS cmake/${name}.h cmake/precompile.sh
    DEPFILE ${pch}.d
    COMMENT "Precompiling ${name}.h"
    VERBATIM)
  add_custom_target(${name} DEPENDS ${pch})
endfunction()
# The foundation does most of the work in every test and seldom changes: there it is worth optimizing.
set(foundation_flags)
if(SANITIZE)
  set(foundation_flags -O1)
endif()
precompile(StandardHeaders ${foundation_flags})
precompile(EngineHeaders ${foundation_flags})
precompile(TestHeaders)

# Under the sanitizers, what these headers define or instantiate is compiled once, into NAME.o.
function(precompile_with_code name)
  if(NOT SANITIZE)
    precompile(${name})
    return()
  endif()
  precompile(${name} -fpch-codegen)
  add_custom_command(OUTPUT ${name}.o COMMAND ${CMAKE_CXX_COMPILER} ${common_flags} -c ${name}.pch -o ${name}.o
    DEPENDS ${name} ${CMAKE_BINARY_DIR}/${name}.pch VERBATIM)
  add_library(${name}Code SHARED ${CMAKE_BINARY_DIR}/${name}.o)
  set_target_properties(${name}Code PROPERTIES LINKER_LANGUAGE CXX)
  # An unused inline function of <filesystem> calls this, and the standard library does not export it.
  target_link_options(${name}Code PRIVATE -Wl,--defsym=_ZNSt10filesystem7__cxx114path5_List4typeENS1_5_TypeE=0)
endfunction()
precompile_with_code(GameHeaders)
precompile_with_code(GameTestHeaders)

function(use_precompiled target name)
  set(pch ${CMAKE_BINARY_DIR}/${name}.pch)
  add_dependencies(${target} ${name})
  target_compile_options(${target} PRIVATE -include-pch ${pch})
  if(name MATCHES "^(Standard|Engine)Headers$")
    target_compile_options(${target} PRIVATE ${foundation_flags})
  endif()
  get_target_property(sources ${target} SOURCES)
  set_property(SOURCE ${sources} APPEND PROPERTY OBJECT_DEPENDS ${pch})
endfunction()
