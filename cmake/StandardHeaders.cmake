# The standard headers, precompiled in a way that ccache shares between worktrees: no time stamps inside,
# and the header itself beside the result, which is what ccache compares.
set(std_header ${CMAKE_SOURCE_DIR}/cmake/StandardHeaders.h)
set(std_pch ${CMAKE_BINARY_DIR}/StandardHeaders.pch)

separate_arguments(std_pch_flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${build_type}}")
add_custom_command(
  OUTPUT ${std_pch}
  COMMAND ${CMAKE_CXX_COMPILER} -std=c++23 ${std_pch_flags} ${common_flags}
          -Xclang -fno-pch-timestamp -x c++-header ${std_header} -o ${std_pch}
  COMMAND ${CMAKE_COMMAND} -E copy ${std_header} ${std_pch}.sum
  DEPENDS ${std_header}
  COMMENT "Precompiling the standard headers"
  VERBATIM)
add_custom_target(standard_headers DEPENDS ${std_pch})

function(use_standard_headers target)
  add_dependencies(${target} standard_headers)
  target_compile_options(${target} PRIVATE -include-pch ${std_pch})
  get_target_property(sources ${target} SOURCES)
  set_property(SOURCE ${sources} APPEND PROPERTY OBJECT_DEPENDS ${std_pch})
endfunction()
