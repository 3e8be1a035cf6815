using System.Globalization;

namespace ContentBuild;

/// <summary>
/// A sound as its author writes it. Each line is a voice, and all voices sound together:
/// <code>
/// saw 900>220 0.14 vol=0.5 low=4000    a wave, its pitch or the slide of it, its length in seconds
/// tune triangle 0.25 | C5 E5 G5 - . |  notes one after the other: - holds the last one, . is silence, C4+E4 a chord
/// loud -18                             how loud it seems in the end; -20 unless said
/// loop 12                              music: after so many seconds it begins again, and what still sounds rings into it
/// takes 3                              three files, name1 to name3, each a little higher: for what is heard again and again
/// </code>
/// </summary>
public sealed class SoundRecipe
{
    private readonly string file;
    private readonly List<Voice> voices = [];
    private float loud = -20;
    private float loop;
    private int takes;
    private int line;

    private SoundRecipe(string file) => this.file = file;

    public static SoundRecipe Read(string file, IEnumerable<string> lines)
    {
        var recipe = new SoundRecipe(file);
        foreach (var text in lines)
        {
            recipe.line++;
            if (text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } words && words[0][0] != '#')
                recipe.Add(words);
        }

        return recipe.voices.Count > 0 ? recipe : throw recipe.Fault("this sound has no voice");
    }

    /// <summary>Each take of the sound, with what its name ends in.</summary>
    public IEnumerable<(string Ending, float[] Sound)> Play() => takes == 0
        ? [("", Play(pitch: 1))]
        : Enumerable.Range(0, takes).Select(i => ($"{i + 1}", Play(pitch: 1 + 0.06f * (i - (takes - 1) / 2f))));

    private float[] Play(float pitch) =>
        Loudness.Set(Synthesizer.Play([.. voices.Select(v => v with { Pitch = new(v.Pitch.From * pitch, v.Pitch.To * pitch) })], loop), loud);

    private void Add(string[] words)
    {
        switch (words)
        {
            case ["loud", var value]:
                loud = Number(value, -60, -6);
                break;
            case ["loop", var value]:
                loop = Number(value, 0.1f, 120);
                break;
            case ["takes", var value]:
                takes = (int)Number(value, 2, 9);
                break;
            case ["tune", var wave, var beat, .. var rest] when Array.IndexOf(rest, "|") is >= 0 and var bar:
                AddTune(Fields(new Voice(ReadWave(wave)), rest[..bar]), Number(beat, 0.01f, 10), rest[bar..]);
                break;
            case [var wave, var pitch, var length, .. var fields]:
                voices.Add(Fields(new Voice(ReadWave(wave)) { Pitch = ReadSlide(pitch, Note), Length = Number(length, 0.001f, 60) }, fields));
                break;
            default:
                throw Fault("a voice needs a wave, a pitch and a length, such as: sine 440 0.2");
        }
    }

    private void AddTune(Voice pattern, float beat, IEnumerable<string> notes)
    {
        var at = pattern.At;
        var sounding = 0;
        foreach (var note in notes.Where(n => n != "|"))
        {
            if (note == "-")
            {
                for (var i = voices.Count - sounding; i < voices.Count; i++)
                    voices[i] = voices[i] with { Length = voices[i].Length + beat };
            }
            else
            {
                var chord = note == "." ? [] : note.Split('+');
                sounding = chord.Length;
                foreach (var tone in chord)
                    voices.Add(pattern with { Pitch = ReadSlide(tone, Note), Length = beat, At = at });
            }

            at += beat;
        }
    }

    private Voice Fields(Voice voice, IEnumerable<string> fields)
    {
        foreach (var field in fields)
            voice = field.Split('=') switch
            {
                ["vol", var v] => voice with { Volume = Number(v, 0, 4) },
                ["at", var v] => voice with { At = Number(v, 0, 60) },
                ["rise", var v] => voice with { Rise = Number(v, 0, 10) },
                ["fall", var v] => voice with { Fall = Number(v, 0, 50) },
                ["noise", var v] => voice with { Noise = Number(v, 0, 1) },
                ["low", var v] => voice with { Low = ReadSlide(v, Hertz) },
                ["high", var v] => voice with { High = Hertz(v) },
                ["wobble", var v] => voice with { Wobble = Number(v, 0, 1) },
                ["speed", var v] => voice with { WobbleSpeed = Number(v, 0.1f, 60) },
                _ => throw Fault($"there is no '{field}'; a voice has vol, at, rise, fall, noise, low, high, wobble and speed"),
            };
        return voice;
    }

    private Wave ReadWave(string word) =>
        Enum.TryParse<Wave>(word, ignoreCase: true, out var wave) && char.IsLetter(word[0]) ? wave
            : throw Fault($"there is no wave '{word}'; there are {string.Join(", ", Enum.GetNames<Wave>()).ToLowerInvariant()}");

    private Slide ReadSlide(string word, Func<string, float> read) =>
        word.Split('>') is [var from, var to] ? new(read(from), read(to)) : new(read(word));

    private float Hertz(string word) => Number(word, 10, 20000);

    /// <summary>A pitch in Hertz, or a note: C4, F#3, Bb5.</summary>
    private float Note(string word)
    {
        if (word.Length == 0 || !char.IsLetter(word[0]))
            return Hertz(word);
        var step = "C D EF G A B".IndexOf(word[0]);
        var half = word.Length == 3 ? word[1] switch { '#' => 1, 'b' => -1, _ => 99 } : 0;
        if (step < 0 || half == 99 || word.Length is not (2 or 3) || word[^1] is < '0' or > '8')
            throw Fault($"'{word}' is no note; write C4, F#3 or Bb5");
        return 440 * MathF.Pow(2, (step + half - 9) / 12f + (word[^1] - '4'));
    }

    private float Number(string word, float least, float most) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && number >= least && number <= most ? number
            : throw Fault($"'{word}' must be a number from {least} to {most}");

    private ContentException Fault(string text) => new(file, line, text);
}
