/*
 * Replaces Lua's find, match, gmatch and gsub with versions that run on Regex. A call builds a
 * Search, whose constructor translates the pattern and notes which captures are positions; its
 * matches are then turned into Lua values. The translation must come first, since reading captures
 * relies on those notes. Positions are counted from 0 inside and from 1 towards scripts. A bad
 * pattern becomes a Lua error, a search that runs out of time a cancellation.
 */
using System.Collections.Frozen;
using System.Text;
using System.Text.RegularExpressions;
using Lua;

namespace Game.App;

/// <summary>
/// Searches texts by the patterns of Lua. The library's own search cannot be stopped, and some patterns keep it busy for
/// years; this one turns a pattern into a <see cref="Regex"/>, which ends with the time that a script has.
/// </summary>
/// <param name="timeLeft">How long the script may go on.</param>
internal sealed class ScriptPatterns(Func<TimeSpan> timeLeft)
{
    /// <summary>The characters that %a, %A and so on stand for, as a <see cref="Regex"/> writes them between brackets.</summary>
    private static readonly FrozenDictionary<char, string> classes = new Dictionary<char, string>
    {
        ['a'] = @"\p{L}",
        ['A'] = @"\P{L}",
        ['c'] = @"\p{Cc}",
        ['C'] = @"\P{Cc}",
        ['d'] = @"\d",
        ['D'] = @"\D",
        ['g'] = @"\p{L}\p{M}\p{N}\p{P}\p{S}\p{Cf}\p{Cs}\p{Co}\p{Cn}",
        ['G'] = @"\p{Cc}\s",
        ['l'] = @"\p{Ll}",
        ['L'] = @"\P{Ll}",
        ['p'] = @"!-/:-@\[-`{-~",
        ['P'] = @"\x00- 0-9A-Za-z\x7F-\uFFFF",
        ['s'] = @"\s",
        ['S'] = @"\S",
        ['u'] = @"\p{Lu}",
        ['U'] = @"\P{Lu}",
        ['w'] = @"\p{L}\d",
        ['W'] = @"\p{M}\p{Nl}\p{No}\p{P}\p{S}\p{Z}\p{C}",
        ['x'] = "0-9A-Fa-f",
        ['X'] = @"\x00-/:-@G-`g-\uFFFF",
    }.ToFrozenDictionary();

    /// <summary>Puts these functions into the place of the library's own.</summary>
    public void ReplaceFunctions(LuaTable texts)
    {
        texts["find"] = new LuaFunction("find", (call, _) => new(Find(call, tellsPosition: true)));
        texts["match"] = new LuaFunction("match", (call, _) => new(Find(call, tellsPosition: false)));
        texts["gmatch"] = new LuaFunction("gmatch", (call, _) => new(call.Return(MakeMatchIterator(call))));
        texts["gsub"] = new LuaFunction("gsub", Replace);
    }

    private int Find(LuaFunctionExecutionContext call, bool tellsPosition)
    {
        var text = call.GetArgument<string>(0);
        var pattern = call.GetArgument<string>(1);
        // Clamping comes first so that a huge number still fits an int. The upper bound of length
        // + 2 keeps a start past the end recognizable below.
        var from = call.HasArgument(2) ? (int)Math.Clamp(call.GetArgument<double>(2), -text.Length, text.Length + 2) : 1;
        // Turns Lua's start into an index from 0; negative starts count from the end. In "hello",
        // 2 becomes 1, -2 becomes 3, and 0 is raised to 0 from -1.
        from = Math.Max(from < 0 ? text.Length + from : from - 1, 0);
        // A start equal to the length goes on, because an empty match is possible at the very end.
        if (from > text.Length)
            return call.Return(LuaValue.Nil);
        // A true fourth argument asks for the pattern as literal text, so no Regex is built. "ll"
        // in "hello" has index 2 and gives 3 and 4, the last position being inclusive.
        if (tellsPosition && call.HasArgument(3) && call.GetArgument(3).ToBoolean())
        {
            var index = text.IndexOf(pattern, from, StringComparison.Ordinal);
            return index >= 0 ? call.Return(index + 1, index + pattern.Length) : call.Return(LuaValue.Nil);
        }

        var search = new Search(call.State, pattern, timeLeft());
        if (search.Find(text, from) is not { } match)
            return call.Return(LuaValue.Nil);
        return call.Return(tellsPosition ? [match.Index + 1, match.Index + match.Length, .. search.Captures(match)] : search.Parts(match));
    }

    private LuaFunction MakeMatchIterator(LuaFunctionExecutionContext call)
    {
        // The iterator keeps text, position and search between its calls, so the pattern is
        // translated once per gmatch.
        var text = call.GetArgument<string>(0);
        var position = 0;
        var search = new Search(call.State, call.GetArgument<string>(1), timeLeft());
        return new("gmatch_iterator", (next, _) =>
        {
            if (position > text.Length || search.Find(text, position) is not { } match)
                return new(next.Return(LuaValue.Nil));
            // An empty match still moves on by one, or the iterator would return it forever.
            position = match.Index + Math.Max(match.Length, 1);
            return new(next.Return(search.Parts(match)));
        });
    }

    /// <summary>
    /// Asynchronous because a replacement can be a function or a table, whose lookup may run script
    /// code.
    /// </summary>
    private async ValueTask<int> Replace(LuaFunctionExecutionContext call, CancellationToken stop)
    {
        var text = call.GetArgument<string>(0);
        var pattern = call.GetArgument<string>(1);
        var replacement = call.GetArgument(2);
        var maxReplacements = call.HasArgument(3) ? call.GetArgument<double>(3) : double.PositiveInfinity;
        var search = new Search(call.State, pattern, timeLeft());
        var result = new StringBuilder();
        var copiedLength = 0;
        var count = 0;
        for (var position = 0; count < maxReplacements && position <= text.Length && search.Find(text, position) is { } match; count++)
        {
            // Many short matches can add up to a long loop although none of them reaches the time
            // limit of the Regex.
            stop.ThrowIfCancellationRequested();
            var parts = search.Parts(match);
            // A table is looked up with the first capture, or the whole match if there are none; a
            // function gets all captures as arguments.
            var newValue = replacement.Type switch
            {
                LuaValueType.Table => await call.State.GetTableAsync(replacement, parts[0], stop).ConfigureAwait(false),
                LuaValueType.Function => (await call.State.CallAsync(replacement, parts, stop).ConfigureAwait(false)).FirstOrDefault(),
                _ => search.Fill(replacement.ToString(), match),
            };
            // Nil and false leave what was found as it is.
            var isReplaced = newValue.ToBoolean();
            if (isReplaced && newValue.Type is not (LuaValueType.String or LuaValueType.Number))
                throw new LuaRuntimeException(call.State, $"invalid replacement value (a {newValue.Type})", 1);
            // Copies the untouched text since the last match, then the replacement.
            result.Append(text, copiedLength, match.Index - copiedLength).Append(isReplaced ? newValue.ToString() : match.Value);
            copiedLength = match.Index + match.Length;
            // After an empty match the search skips a character, but copiedLength stays, so that
            // the next round copies it. Replacing "x*" by "-" in "ab" thus gives "-a-b-" and a
            // count of 3.
            position = copiedLength + (match.Length == 0 ? 1 : 0);
            // A pattern with ^ is found at the beginning only.
            if (pattern.StartsWith('^'))
                maxReplacements = 0;
        }

        return call.Return(result.Append(text, copiedLength, text.Length - copiedLength).ToString(), count);
    }

    /// <summary>One pattern, ready to search with.</summary>
    private sealed class Search
    {
        /// <summary>
        /// The time limit of a Regex covers matching, not its construction, so the length is what
        /// bounds that work.
        /// </summary>
        private const int MaxPatternLength = 1000;
        /// <summary>
        /// Regex refuses a timeout of zero with an ArgumentException, which the constructor would
        /// report as a malformed pattern. A call with no time left therefore gets this minimum.
        /// </summary>
        private static readonly TimeSpan minLimit = TimeSpan.FromMilliseconds(1);

        private readonly LuaState scripts;
        private readonly Regex regex;

        /// <summary>For each capture, whether it gives a position instead of a text, as () does.</summary>
        private readonly List<bool> arePositions = [];

        public Search(LuaState scripts, string pattern, TimeSpan limit)
        {
            this.scripts = scripts;
            if (pattern.Length > MaxPatternLength)
                throw PatternError("pattern too complex");
            try
            {
                // Singleline makes the dot match line breaks too, as it does in Lua.
                regex = new(Translate(pattern), RegexOptions.Singleline | RegexOptions.CultureInvariant,
                    limit > minLimit ? limit : minLimit);
            }
            catch (ArgumentException e)
            {
                throw PatternError($"malformed pattern: {e.Message}");
            }
        }

        public Match? Find(string text, int from)
        {
            try
            {
                // Searches the whole text from an index instead of a cut-off part, so lookbehinds
                // see what stands before it and indexes need no correction.
                return regex.Match(text, from) is { Success: true } match ? match : null;
            }
            catch (RegexMatchTimeoutException e)
            {
                throw new OperationCanceledException(e.Message, e);
            }
        }

        /// <summary>
        /// Group 0 is the whole match, hence i + 1. For "()ll()" in "hello" the groups are empty
        /// and lie at 2 and 4, which gives 3 and 5.
        /// </summary>
        public LuaValue[] Captures(Match match) =>
            [.. arePositions.Select((isPosition, i) => isPosition ? match.Groups[i + 1].Index + 1 : (LuaValue)match.Groups[i + 1].Value)];

        /// <summary>The captures, or all that was found when the pattern has none.</summary>
        public LuaValue[] Parts(Match match) => arePositions.Count == 0 ? [match.Value] : Captures(match);

        /// <summary>A text in which %1 stands for the first capture, and %0 for all that was found.</summary>
        public string Fill(string text, Match match)
        {
            var result = new StringBuilder();
            var parts = Parts(match);
            for (var i = 0; i < text.Length; i++)
            {
                if (text[i] != '%')
                {
                    result.Append(text[i]);
                    continue;
                }

                i++;
                // A % at the end of the text passes the zero character, which PartFor rejects.
                // Without captures %1 means the whole match, because Parts returns that.
                result.Append(PartFor(i < text.Length ? text[i] : default, parts, match));
            }

            return result.ToString();
        }

        /// <summary>What stands for a sign behind %.</summary>
        private string PartFor(char sign, LuaValue[] parts, Match match)
        {
            if (sign == '%')
                return "%";
            if (sign == '0')
                return match.Value;
            var index = sign - '1';
            if (index >= 0 && index < parts.Length)
                return parts[index].ToString();
            throw PatternError("invalid use of '%' in replacement string");
        }

        /// <summary>Writes a pattern of Lua as one of <see cref="Regex"/>.</summary>
        private string Translate(string pattern)
        {
            var text = new StringBuilder();
            var position = 0;
            if (pattern.StartsWith('^'))
            {
                // \G holds where the search starts, whereas ^ would hold at the start of the text
                // even when find is given a later position.
                text.Append(@"\G");
                position++;
            }

            while (position < pattern.Length)
                switch (pattern.AsSpan(position))
                {
                    // Matches when $ is all that is left; elsewhere it falls to the default case
                    // as a literal. \z is used because $ in Regex also accepts the place before a
                    // final line break.
                    case "$":
                        text.Append(@"\z");
                        position++;
                        break;
                    case ['(', .. var rest]:
                        // Added in the order of opening brackets, which is also how Regex numbers
                        // its groups.
                        arePositions.Add(rest is [')', ..]);
                        text.Append('(');
                        position++;
                        break;
                    case [')', ..]:
                        text.Append(')');
                        position++;
                        break;
                    case ['%', 'b', var open, var close, ..]:
                        var begin = Escape(open);
                        var end = Escape(close);
                        // The group b serves as a stack: an opening sign pushes, a closing one
                        // pops, and the loop ends at a closing sign with nothing to pop. In
                        // "(a(b)c)" the inner pair pushes and pops once, so the last bracket is
                        // left for the end. Regex numbers named groups after unnamed ones, so b
                        // does not shift the captures. Equal signs cannot nest and run from one to
                        // the next.
                        text.Append(open == close
                            ? $"{begin}[^{begin}]*{begin}"
                            : $"{begin}(?>[^{begin}{end}]+|{begin}(?<b>)|{end}(?<-b>))*(?(b)(?!)){end}");
                        position += 4;
                        break;
                    case ['%', 'f', '[', ..]:
                        position += 2;
                        // Starts at the bracket, behind %f, and leaves the position after the set.
                        var characterSet = TranslateCharacter(pattern, ref position);
                        // Before and behind the text stands a 0.
                        var hasZero = Regex.IsMatch("\0", characterSet);
                        // Matches between two characters, where the one before is outside the set
                        // and the next inside. With [^%a], which contains the zero, the end of
                        // "ab" matches but its beginning does not.
                        text.Append($"(?<!{characterSet}{(hasZero ? @"|\A" : "")})(?={characterSet}{(hasZero ? @"|\z" : "")})");
                        break;
                    case ['%', >= '1' and <= '9' and var capture, ..]:
                        text.Append($@"(?:\{capture})");
                        position += 2;
                        break;
                    default:
                        text.Append(TranslateCharacter(pattern, ref position));
                        // A quantifier is read after a single character or set only; behind a
                        // bracket it is a literal. Lua's - is the shortest repetition, so ".-"
                        // becomes ".*?".
                        if (position < pattern.Length && pattern[position] is '*' or '+' or '?' or '-')
                        {
                            text.Append(pattern[position] == '-' ? "*?" : pattern[position].ToString());
                            position++;
                        }

                        break;
                }

            return text.ToString();
        }

        /// <summary>Translates the part of a pattern at a position that stands for one character.</summary>
        private string TranslateCharacter(string pattern, ref int position)
        {
            var sign = pattern[position];
            position++;
            switch (sign)
            {
                case '.':
                    return ".";
                case '%':
                    return $"[{TranslateClass(pattern, ref position)}]";
                case not '[':
                    return Escape(sign);
            }

            var text = new StringBuilder("[");
            if (pattern.AsSpan(position) is ['^', ..])
            {
                text.Append('^');
                position++;
            }

            // A bracket that comes first belongs to the set.
            do
                switch (pattern.AsSpan(position))
                {
                    case []:
                        throw PatternError("malformed pattern (missing ']')");
                    case ['%', ..]:
                        position++;
                        text.Append(TranslateClass(pattern, ref position));
                        break;
                    // Comes after the case for %, so a class never begins a range. In "[a-]" the
                    // bracket follows the hyphen, and both characters are taken literally.
                    case [var first, '-', not ']' and var last, ..]:
                        text.Append($"{Escape(first)}-{Escape(last)}");
                        position += 3;
                        break;
                    case [var character, ..]:
                        text.Append(Escape(character));
                        position++;
                        break;
                }
            while (pattern.AsSpan(position) is not [']', ..]);
            position++;
            return text.Append(']').ToString();
        }

        /// <summary>Translates what follows % in a pattern.</summary>
        private string TranslateClass(string pattern, ref int position)
        {
            if (position == pattern.Length)
                throw PatternError("malformed pattern (ends with '%')");
            var name = pattern[position];
            position++;
            // A sign that names no class stands for itself, so "%." is a plain dot.
            return classes.GetValueOrDefault(name) ?? Escape(name);
        }

        private static string Escape(char character) => $@"\u{(int)character:X4}";

        private LuaRuntimeException PatternError(string reason) => new(scripts, reason, 1);
    }
}
