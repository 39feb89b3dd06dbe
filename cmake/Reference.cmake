# The official protobuf library is no part of the client. It gives the codec's tests a second opinion, and its figures
# something to be compared with.
find_package(Protobuf REQUIRED)
set(reference ${CMAKE_BINARY_DIR}/reference)

function(reference_schema file)
  add_custom_command(OUTPUT ${reference}/${file}
    COMMAND ${CMAKE_COMMAND} -E make_directory ${reference}
    COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/tools/proto.py ${CMAKE_SOURCE_DIR}/schema ${ARGN}
            > ${reference}/${file}
    DEPENDS tools/proto.py ${schema_files} VERBATIM)
endfunction()

if(TARGET test_protocol)
  reference_schema(messages.proto)
  add_custom_command(OUTPUT ${reference}/messages.pb
    COMMAND protobuf::protoc --descriptor_set_out=${reference}/messages.pb -I${reference} ${reference}/messages.proto
    DEPENDS ${reference}/messages.proto VERBATIM)
  target_sources(test_protocol PRIVATE ${reference}/messages.pb)
  target_compile_definitions(test_protocol PRIVATE MESSAGES="${reference}/messages.pb")
  target_link_libraries(test_protocol PRIVATE protobuf::libprotobuf)
endif()

if(TARGET bench_protocol)
  file(STRINGS ${CMAKE_SOURCE_DIR}/bench/protocol/shapes.txt shapes)
  reference_schema(shapes.proto ${shapes})
  add_custom_command(OUTPUT ${reference}/shapes.pb.cc ${reference}/shapes.pb.h
    COMMAND protobuf::protoc --cpp_out=${reference} -I${reference} ${reference}/shapes.proto
    DEPENDS ${reference}/shapes.proto VERBATIM)
  add_library(shapes OBJECT ${reference}/shapes.pb.cc)
  target_compile_options(shapes PRIVATE -w)
  target_include_directories(shapes SYSTEM PUBLIC ${reference})
  target_link_libraries(shapes PUBLIC protobuf::libprotobuf)
  add_dependencies(bench_protocol shapes)
  target_link_libraries(bench_protocol PRIVATE shapes)
  target_include_directories(bench_protocol PRIVATE ${CMAKE_SOURCE_DIR}/tests)
endif()

# Nor is Detour, against which the path search is measured.
if(TARGET bench_scene)
  target_link_libraries(bench_scene PRIVATE Detour)
endif()
