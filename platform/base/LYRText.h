// What byte texts and character texts have in common.
#pragma once

#include <functional>
#include <limits>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

// T is the text class itself, C what it is made of. Positions start at 0; one outside the text counts as the nearer end.
template <class T, class C>
class LYRText {
 public:
  int GetLengthInChar() const { return int(_text.size()); }
  bool IsEmpty() const { return _text.empty(); }
  C operator[](int position) const { return size_t(position) < _text.size() ? _text[size_t(position)] : C(0); }  // 0 outside
  std::basic_string_view<C> GetView() const { return _text; }

  int Compare(const T& other) const;                       // 0 different, 1 equal but for case, 2 identical
  int SearchSubString(const T& text, int from = 0) const;  // position or -1; an empty text is found at `from`
  int SearchLastSubString(const T& text) const;
  T SubString(int start, int length = -1) const;  // -1: to the end
  T Strip() const;                                // without white space at both ends

  T& Append(const T& text);
  T& Append(int number);  // decimal
  T& Insert(int position, const T& text);
  T& Remove(int position, int length = -1);
  int ReplaceSubString(const T& what, const T& by, int times = -1);  // -1: all; answers how many
  void ToUpper();
  void ToLower();

  // The decimal sign is a point in every locale.
  static T BuildFromNum(double number, const char* format = "%g");
  static T BuildFromNum(int number, const char* format = "%d");
  template <class N>
  bool ConvertToNum(N& value) const;  // true when the whole text is a number that N can hold; else value is 0

  friend bool operator==(const T& a, const T& b) { return a.GetView() == b.GetView(); }
  friend auto operator<=>(const T& a, const T& b) { return a.GetView() <=> b.GetView(); }
  friend T operator+(const T& a, const T& b) { return T(a).Append(b); }
  friend T& operator+=(T& a, const T& b) { return a.Append(b); }

 protected:
  LYRText() = default;

  std::basic_string<C> _text;

 private:
  size_t Place(int position) const;
  static size_t Count(int length) { return length < 0 ? std::basic_string<C>::npos : size_t(length); }
  bool ReadWhole(long long& value) const;
  bool ReadReal(double& value) const;
};

template <class T, class C>
template <class N>
bool LYRText<T, C>::ConvertToNum(N& value) const {
  static_assert(std::is_arithmetic_v<N> && !std::is_same_v<N, bool>);
  std::conditional_t<std::is_floating_point_v<N>, double, long long> read = 0;
  bool fits = false;
  if constexpr (std::is_floating_point_v<N>) {
    fits = ReadReal(read) && read >= -std::numeric_limits<N>::max() && read <= std::numeric_limits<N>::max();
  } else {
    fits = ReadWhole(read) && std::in_range<N>(read);
  }
  value = fits ? N(read) : N(0);
  return fits;
}
