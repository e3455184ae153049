# What the CMakeLists.txt of the folders say:
#
#   warden_library(Game Toolkit)        a library, and those that it builds on
#   warden_rooms(Game)                  its folders, as src/floors.txt lists them
#   warden_sources(Game A.cpp B.cpp)    files of a folder
#   warden_tests(Game ATest.cpp)        tests, run under the sanitizers; the program is GameTests
#   warden_test_support(Game Fake.cpp)  what the tests of this library and of those above it share
#   warden_long_tests(BLongTest.cpp)    tests that need the speed of the release build; the program is LongTests
#   warden_packages(Engine sqlite3)     libraries of the system, by their pkg-config names, for the lists above it
#
# The files of each list are compiled together: see Batches.cmake.

find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(Boost 1.81 CONFIG REQUIRED)
find_package(fmt REQUIRED)
find_package(GTest CONFIG REQUIRED)
include(GoogleTest)
enable_testing()

# The short tests are meant for the sanitizers, and the long ones for a build without them.
option(WARDEN_SHORT_TESTS "Build the short tests also without sanitizers, as for a debugger" OFF)
if(WARDEN_SANITIZERS)
    set(WARDEN_SHORT_TESTS ON)
endif()

file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/Empty.cpp CONTENT "")

# Headers that nearly every file needs are compiled once. None of ours is among them, so they never change.
set(common_headers
    <algorithm> <array> <chrono> <coroutine> <filesystem> <functional> <map> <memory> <optional> <set> <span> <string>
    <unordered_map> <unordered_set> <variant> <vector>
    <boost/describe.hpp> <fmt/core.h> <glm/glm.hpp> <glm/gtc/quaternion.hpp> <tsl/ordered_map.h>)

add_library(Common INTERFACE)
target_include_directories(Common INTERFACE ${PROJECT_SOURCE_DIR}/src)
target_link_libraries(Common INTERFACE Boost::headers fmt::fmt Threads::Threads)

add_library(CommonHeaders OBJECT ${PROJECT_BINARY_DIR}/Empty.cpp)
target_link_libraries(CommonHeaders PRIVATE Common)
target_precompile_headers(CommonHeaders PRIVATE ${common_headers})

# A test's time goes into the code that it runs. Optimising the test itself would take longer than it saves.
add_library(Unoptimised INTERFACE)
if(WARDEN_SANITIZERS)
    target_compile_options(Unoptimised INTERFACE -O0)
endif()

add_library(TestHeaders OBJECT ${PROJECT_BINARY_DIR}/Empty.cpp)
target_link_libraries(TestHeaders PRIVATE Common Unoptimised GTest::gmock)
target_precompile_headers(TestHeaders PRIVATE ${common_headers} <gmock/gmock.h>)

function(warden_test_program name)
    add_executable(${name} ${PROJECT_BINARY_DIR}/Empty.cpp)
    target_link_libraries(${name} PRIVATE Unoptimised GTest::gmock_main)
    target_precompile_headers(${name} REUSE_FROM TestHeaders)
    set(discovery DISCOVERY_MODE PRE_TEST DISCOVERY_TIMEOUT 60)
    # Freed memory is kept back, so that its use is noticed. The default, 256 MB, makes a start take a third longer.
    gtest_discover_tests(${name} ${discovery} TEST_FILTER "-WholeGame*"
                         PROPERTIES TIMEOUT 1800 ENVIRONMENT ASAN_OPTIONS=quarantine_size_mb=32)
    # These play for ten hours, as fast as the machine can, and notice by themselves if they are stuck.
    if(name STREQUAL "LongTests")
        gtest_discover_tests(${name} ${discovery} TEST_FILTER "WholeGame*")
    endif()
endfunction()

function(warden_library name)
    add_library(${name} STATIC ${PROJECT_BINARY_DIR}/Empty.cpp)
    target_link_libraries(${name} PUBLIC Common ${ARGN})
    target_precompile_headers(${name} REUSE_FROM CommonHeaders)

    list(TRANSFORM ARGN APPEND TestSupport OUTPUT_VARIABLE lower_support)
    add_library(${name}TestSupport STATIC EXCLUDE_FROM_ALL ${PROJECT_BINARY_DIR}/Empty.cpp)
    target_link_libraries(${name}TestSupport PUBLIC ${name} ${lower_support} GTest::gmock PRIVATE Unoptimised)
    target_precompile_headers(${name}TestSupport REUSE_FROM TestHeaders)

    if(WARDEN_SHORT_TESTS)
        warden_test_program(${name}Tests)
        target_link_libraries(${name}Tests PRIVATE ${name}TestSupport)
    endif()
    if(NOT WARDEN_SANITIZERS)
        target_link_libraries(LongTests PRIVATE ${name}TestSupport)
    endif()
endfunction()

if(NOT WARDEN_SANITIZERS)
    warden_test_program(LongTests)
endif()

function(warden_rooms library)
    set(floors ${PROJECT_SOURCE_DIR}/src/floors.txt)
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${floors})
    file(STRINGS ${floors} rooms REGEX "^${library}/")
    foreach(room ${rooms})
        add_subdirectory(${PROJECT_SOURCE_DIR}/src/${room})
    endforeach()
endfunction()

function(warden_sources library)
    warden_add_batch(${library} ${ARGN})
endfunction()

function(warden_test_support library)
    warden_add_batch(${library}TestSupport ${ARGN})
endfunction()

set(WARDEN_TESTED_FOLDERS ".*" CACHE STRING "Short tests are built in the folders whose path ends in this pattern")

function(warden_tests library)
    if(WARDEN_SHORT_TESTS AND CMAKE_CURRENT_SOURCE_DIR MATCHES "/(${WARDEN_TESTED_FOLDERS})$")
        warden_add_batch(${library}Tests ${ARGN})
    endif()
endfunction()

function(warden_long_tests)
    if(NOT WARDEN_SANITIZERS)
        warden_add_batch(LongTests ${ARGN})
    endif()
endfunction()

# Only the calling folder gets the packages' include paths, so no other comes to depend on them.
function(warden_packages library)
    string(MAKE_C_IDENTIFIER "${ARGN}" package)
    pkg_check_modules(${package} REQUIRED ${ARGN})
    target_link_libraries(${library} PRIVATE ${${package}_LINK_LIBRARIES})
    list(TRANSFORM ${package}_INCLUDE_DIRS PREPEND -isystem OUTPUT_VARIABLE includes)
    file(GLOB files *.cpp)
    get_directory_property(batches WARDEN_BATCH_FILES)
    set_property(SOURCE ${files} ${batches} TARGET_DIRECTORY ${library} APPEND PROPERTY COMPILE_OPTIONS ${includes})
endfunction()
