namespace ContentBuild;

/// <summary>Brings sounds to the loudness that their author asks for, so that none sticks out beside the others.</summary>
public static class Loudness
{
    /// <summary>No sample comes closer to the end of the scale than this.</summary>
    public const float Peak = 0.9f;

    /// <summary>Ears take about this long (in seconds) to judge how loud something is.</summary>
    private const float Moment = 0.2f;

    /// <summary>How loud the loudest moment seems, in decibels below the end of the scale.</summary>
    public static float Measure(ReadOnlySpan<float> sound)
    {
        // Ears hardly hear the deepest tones.
        var window = (int)(Moment * Synthesizer.Rate);
        var heard = new float[sound.Length];
        var deep = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            deep += (sound[i] - deep) * 0.05f;
            heard[i] = (sound[i] - deep) * (sound[i] - deep);
        }

        var sum = 0.0;
        var most = 1e-9;
        for (var i = 0; i < heard.Length; i++)
        {
            sum += heard[i] - (i >= window ? heard[i - window] : 0);
            most = Math.Max(most, sum);
        }

        return (float)(10 * Math.Log10(most / window));
    }

    public static float[] Set(float[] sound, float loud)
    {
        var factor = MathF.Pow(10, (loud - Measure(sound)) / 20);
        var peak = sound.Max(Math.Abs) * factor;
        if (peak > Peak)
            factor *= Peak / peak;
        return Array.ConvertAll(sound, s => s * factor);
    }
}
