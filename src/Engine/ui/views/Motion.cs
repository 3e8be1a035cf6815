namespace Engine.Ui;

/// <summary>A movement of the theme: how the place, size, turn and opacity of a node differ from those at rest, moment by moment.</summary>
public sealed record Motion(string Name, float Seconds, bool Loops, Dictionary<string, (float At, float Value)[]> Tracks)
{
    /// <summary>The value of one track at a part of the way; the rest value when nothing moves it.</summary>
    public float ValueAt(string track, float playedPart, float restValue)
    {
        if (!Tracks.TryGetValue(track, out var keys))
            return restValue;
        for (var i = 0; i < keys.Length; i++)
        {
            if (playedPart > keys[i].At)
                continue;
            if (i == 0)
                return keys[0].Value;
            var progress = (playedPart - keys[i - 1].At) / (keys[i].At - keys[i - 1].At);
            return float.Lerp(keys[i - 1].Value, keys[i].Value, Ease.InOutSine.At(progress));
        }

        return keys[^1].Value;
    }

    /// <summary>Reads "0:0.82 0.6:1.04 1:1": parts of the time and values. Null when it is written otherwise.</summary>
    internal static (float At, float Value)[]? Read(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var keys = new (float At, float Value)[words.Length];
        for (var i = 0; i < words.Length; i++)
        {
            if (ViewNode.ReadNumbers(words[i].Replace(':', ' ')) is not [var at, var value])
                return null;
            keys[i] = (at, value);
        }

        return keys.Length > 0 ? keys : null;
    }
}
