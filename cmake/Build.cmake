# Settings that hold for every target, and the functions that declare libraries, add-ons and tests.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)

# The program finds its libraries, and the libraries the add-ons, by their place beside each other.
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/bin)
set(CMAKE_LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/lib)

if(NOT CMAKE_BUILD_TYPE)
  set(CMAKE_BUILD_TYPE Release CACHE STRING "" FORCE)
endif()

find_program(CCACHE ccache)
if(CCACHE)
  # Paths below the source folder are kept as relative ones, so that a second work tree finds what the first one has compiled.
  set(CMAKE_CXX_COMPILER_LAUNCHER ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} ${CCACHE})
  add_compile_options(-ffile-prefix-map=${CMAKE_SOURCE_DIR}=.)
endif()
find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()

# Inline functions stay inside their library: fewer names to look up when the program starts.
add_compile_options(-Wall -Wextra -fvisibility-inlines-hidden)
# Calls inside a library are bound when it is linked, so that the program starts sooner.
add_link_options(LINKER:-z,defs LINKER:-Bsymbolic-functions)
if(DRAVO_SANITIZE)
  add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
  add_link_options(-fsanitize=address,undefined)
endif()

# A shared library made of all sources below the current folder. A missing symbol is an error, so no library
# can call one that stands above it. Targets that link it can include the headers of all its folders; with PUBLIC only those of
# that folder. To include the others, too, they also link NAMEInside.
#   dravo_library(NAME FRAMEWORK name [PUBLIC folder] [LINK public libraries] [PRIVATE private libraries])
function(dravo_library target)
  cmake_parse_arguments(ARG "" "FRAMEWORK;PUBLIC" "LINK;PRIVATE" ${ARGN})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp)
  file(GLOB_RECURSE headers CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.h)
  set(folders ${CMAKE_CURRENT_SOURCE_DIR})
  foreach(header ${headers})
    get_filename_component(folder ${header} DIRECTORY)
    list(APPEND folders ${folder})
  endforeach()
  list(REMOVE_DUPLICATES folders)
  add_library(${target} SHARED ${sources})
  if(ARG_PUBLIC)
    add_library(${target}Inside INTERFACE)
    target_include_directories(${target}Inside INTERFACE ${folders})
    target_include_directories(${target} PUBLIC ${CMAKE_CURRENT_SOURCE_DIR}/${ARG_PUBLIC} PRIVATE ${folders})
  else()
    target_include_directories(${target} PUBLIC ${folders})
  endif()
  target_compile_definitions(${target} PRIVATE LYR_FRAMEWORK="${ARG_FRAMEWORK}")
  target_link_libraries(${target} PUBLIC ${ARG_LINK} PRIVATE ${ARG_PRIVATE})
endfunction()

# An add-on: a shared library in the folder "addons", which the program loads at its start.
#   dravo_addon(NAME sources...)
function(dravo_addon target)
  add_library(${target} SHARED ${ARGN})
  target_compile_definitions(${target} PRIVATE LYR_FRAMEWORK="${target}")
  target_link_libraries(${target} PRIVATE LYRVurUvidarovav)
  set_target_properties(${target} PROPERTIES LIBRARY_OUTPUT_DIRECTORY ${CMAKE_LIBRARY_OUTPUT_DIRECTORY}/addons)
endfunction()

# Workshops, workbenches and add-ins that stand in XML files below the folders AfrWorkshop and AfrMultiWorkshopWorkbench of
# `folder`. The target Declarations writes them into the build folder, in the form that the program reads. Call it only once.
#   dravo_declarations(folder FRAMEWORK name)
function(dravo_declarations folder)
  cmake_parse_arguments(ARG "" "FRAMEWORK" "" ${ARGN})
  file(GLOB_RECURSE files CONFIGURE_DEPENDS RELATIVE ${folder} ${folder}/AfrWorkshop/*.xml ${folder}/AfrMultiWorkshopWorkbench/*.xml)
  file(REMOVE_RECURSE ${CMAKE_BINARY_DIR}/declared)  # or the results of deleted XML files would stay
  set(made)
  foreach(file ${files})
    string(REGEX REPLACE "xml$" "safr" result ${CMAKE_BINARY_DIR}/declared/ApplicationFrame/${file})
    get_filename_component(place ${result} DIRECTORY)
    file(MAKE_DIRECTORY ${place})
    add_custom_command(OUTPUT ${result} COMMAND Declare ${ARG_FRAMEWORK} ${folder}/${file} ${result} DEPENDS Declare ${folder}/${file})
    list(APPEND made ${result})
  endforeach()
  add_custom_target(Declarations ALL DEPENDS ${made})
endfunction()
