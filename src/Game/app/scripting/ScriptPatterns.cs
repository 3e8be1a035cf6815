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
    /// <summary>The sets behind %a, %A and so on, as they stand between brackets.</summary>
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
    public void Offer(LuaTable texts)
    {
        texts["find"] = new LuaFunction("find", (call, _) => new(Find(call, tellsPosition: true)));
        texts["match"] = new LuaFunction("match", (call, _) => new(Find(call, tellsPosition: false)));
        texts["gmatch"] = new LuaFunction("gmatch", (call, _) => new(call.Return(Matches(call))));
        texts["gsub"] = new LuaFunction("gsub", Replace);
    }

    private int Find(LuaFunctionExecutionContext call, bool tellsPosition)
    {
        var text = call.GetArgument<string>(0);
        var pattern = call.GetArgument<string>(1);
        var from = call.HasArgument(2) ? (int)Math.Clamp(call.GetArgument<double>(2), -text.Length, text.Length + 2) : 1;
        from = Math.Max(from < 0 ? text.Length + from : from - 1, 0);
        if (from > text.Length)
            return call.Return(LuaValue.Nil);
        if (tellsPosition && call.HasArgument(3) && call.GetArgument(3).ToBoolean())
            return text.IndexOf(pattern, from, StringComparison.Ordinal) is >= 0 and var index
                ? call.Return(index + 1, index + pattern.Length)
                : call.Return(LuaValue.Nil);
        var search = new Search(call.State, pattern, timeLeft());
        if (search.Find(text, from) is not { } found)
            return call.Return(LuaValue.Nil);
        return call.Return(tellsPosition ? [found.Index + 1, found.Index + found.Length, .. search.Captures(found)] : search.Parts(found));
    }

    private LuaFunction Matches(LuaFunctionExecutionContext call)
    {
        var text = call.GetArgument<string>(0);
        var at = 0;
        var search = new Search(call.State, call.GetArgument<string>(1), timeLeft());
        return new("gmatch_iterator", (next, _) =>
        {
            if (at > text.Length || search.Find(text, at) is not { } found)
                return new(next.Return(LuaValue.Nil));
            at = found.Index + Math.Max(found.Length, 1);
            return new(next.Return(search.Parts(found)));
        });
    }

    private async ValueTask<int> Replace(LuaFunctionExecutionContext call, CancellationToken stop)
    {
        var text = call.GetArgument<string>(0);
        var pattern = call.GetArgument<string>(1);
        var replacement = call.GetArgument(2);
        var maxReplacements = call.HasArgument(3) ? call.GetArgument<double>(3) : double.PositiveInfinity;
        var search = new Search(call.State, pattern, timeLeft());
        var result = new StringBuilder();
        var done = 0;
        var count = 0;
        for (var at = 0; count < maxReplacements && at <= text.Length && search.Find(text, at) is { } found; count++)
        {
            stop.ThrowIfCancellationRequested();
            var parts = search.Parts(found);
            var written = replacement.Type switch
            {
                LuaValueType.Table => await call.State.GetTableAsync(replacement, parts[0], stop).ConfigureAwait(false),
                LuaValueType.Function => (await call.State.CallAsync(replacement, parts, stop).ConfigureAwait(false)).FirstOrDefault(),
                _ => search.Fill(replacement.ToString(), found),
            };
            // Nil and false leave what was found as it is.
            var isReplaced = written.ToBoolean();
            if (isReplaced && written.Type is not (LuaValueType.String or LuaValueType.Number))
                throw new LuaRuntimeException(call.State, $"invalid replacement value (a {written.Type})", 1);
            result.Append(text, done, found.Index - done).Append(isReplaced ? written.ToString() : found.Value);
            done = found.Index + found.Length;
            at = done + (found.Length == 0 ? 1 : 0);
            // A pattern with ^ is found at the beginning only.
            if (pattern.StartsWith('^'))
                maxReplacements = 0;
        }

        return call.Return(result.Append(text, done, text.Length - done).ToString(), count);
    }

    /// <summary>One pattern, ready to search with.</summary>
    private sealed class Search
    {
        private const int LongestPattern = 1000;
        private static readonly TimeSpan shortest = TimeSpan.FromMilliseconds(1);

        private readonly LuaState scripts;
        private readonly Regex regex;

        /// <summary>For each capture, whether it gives a position instead of a text, as () does.</summary>
        private readonly List<bool> arePositions = [];

        public Search(LuaState scripts, string pattern, TimeSpan limit)
        {
            this.scripts = scripts;
            if (pattern.Length > LongestPattern)
                throw Wrong("pattern too complex");
            try
            {
                regex = new(Translate(pattern), RegexOptions.Singleline | RegexOptions.CultureInvariant,
                    limit > shortest ? limit : shortest);
            }
            catch (ArgumentException e)
            {
                throw Wrong($"malformed pattern: {e.Message}");
            }
        }

        public Match? Find(string text, int from)
        {
            try
            {
                return regex.Match(text, from) is { Success: true } found ? found : null;
            }
            catch (RegexMatchTimeoutException e)
            {
                throw new OperationCanceledException(e.Message, e);
            }
        }

        public LuaValue[] Captures(Match found) =>
            [.. arePositions.Select((isPosition, i) => isPosition ? found.Groups[i + 1].Index + 1 : (LuaValue)found.Groups[i + 1].Value)];

        /// <summary>The captures, or all that was found when the pattern has none.</summary>
        public LuaValue[] Parts(Match found) => arePositions.Count == 0 ? [found.Value] : Captures(found);

        /// <summary>A text in which %1 stands for the first capture, and %0 for all that was found.</summary>
        public string Fill(string text, Match found)
        {
            var result = new StringBuilder();
            var parts = Parts(found);
            for (var i = 0; i < text.Length; i++)
            {
                if (text[i] != '%')
                {
                    result.Append(text[i]);
                    continue;
                }

                i++;
                result.Append(PartFor(i < text.Length ? text[i] : default, parts, found));
            }

            return result.ToString();
        }

        /// <summary>What stands for a sign behind %.</summary>
        private string PartFor(char sign, LuaValue[] parts, Match found)
        {
            if (sign == '%')
                return "%";
            if (sign == '0')
                return found.Value;
            var index = sign - '1';
            if (index >= 0 && index < parts.Length)
                return parts[index].ToString();
            throw Wrong("invalid use of '%' in replacement string");
        }

        /// <summary>Writes a pattern of Lua as one of <see cref="Regex"/>.</summary>
        private string Translate(string pattern)
        {
            var text = new StringBuilder();
            var at = 0;
            if (pattern.StartsWith('^'))
            {
                text.Append(@"\G");
                at++;
            }

            while (at < pattern.Length)
                switch (pattern.AsSpan(at))
                {
                    case "$":
                        text.Append(@"\z");
                        at++;
                        break;
                    case ['(', .. var rest]:
                        arePositions.Add(rest is [')', ..]);
                        text.Append('(');
                        at++;
                        break;
                    case [')', ..]:
                        text.Append(')');
                        at++;
                        break;
                    case ['%', 'b', var open, var close, ..]:
                        var begin = Plain(open);
                        var end = Plain(close);
                        text.Append(open == close
                            ? $"{begin}[^{begin}]*{begin}"
                            : $"{begin}(?>[^{begin}{end}]+|{begin}(?<b>)|{end}(?<-b>))*(?(b)(?!)){end}");
                        at += 4;
                        break;
                    case ['%', 'f', '[', ..]:
                        at += 2;
                        var set = Set(pattern, ref at);
                        // Before and behind the text stands a 0.
                        var hasZero = Regex.IsMatch("\0", set);
                        text.Append($"(?<!{set}{(hasZero ? @"|\A" : "")})(?={set}{(hasZero ? @"|\z" : "")})");
                        break;
                    case ['%', >= '1' and <= '9' and var capture, ..]:
                        text.Append($@"(?:\{capture})");
                        at += 2;
                        break;
                    default:
                        text.Append(Set(pattern, ref at));
                        if (at < pattern.Length && pattern[at] is '*' or '+' or '?' or '-')
                        {
                            text.Append(pattern[at] == '-' ? "*?" : pattern[at].ToString());
                            at++;
                        }

                        break;
                }

            return text.ToString();
        }

        /// <summary>Translates the part of a pattern at a position that stands for one character.</summary>
        private string Set(string pattern, ref int at)
        {
            var sign = pattern[at];
            at++;
            switch (sign)
            {
                case '.':
                    return ".";
                case '%':
                    return $"[{Class(pattern, ref at)}]";
                case not '[':
                    return Plain(sign);
            }

            var text = new StringBuilder("[");
            if (pattern.AsSpan(at) is ['^', ..])
            {
                text.Append('^');
                at++;
            }

            // A bracket that comes first belongs to the set.
            do
                switch (pattern.AsSpan(at))
                {
                    case []:
                        throw Wrong("malformed pattern (missing ']')");
                    case ['%', ..]:
                        at++;
                        text.Append(Class(pattern, ref at));
                        break;
                    case [var first, '-', not ']' and var last, ..]:
                        text.Append($"{Plain(first)}-{Plain(last)}");
                        at += 3;
                        break;
                    case [var character, ..]:
                        text.Append(Plain(character));
                        at++;
                        break;
                }
            while (pattern.AsSpan(at) is not [']', ..]);
            at++;
            return text.Append(']').ToString();
        }

        /// <summary>Translates what follows % in a pattern.</summary>
        private string Class(string pattern, ref int at)
        {
            if (at == pattern.Length)
                throw Wrong("malformed pattern (ends with '%')");
            var name = pattern[at];
            at++;
            return classes.GetValueOrDefault(name) ?? Plain(name);
        }

        private static string Plain(char character) => $@"\u{(int)character:X4}";

        private LuaRuntimeException Wrong(string reason) => new(scripts, reason, 1);
    }
}
