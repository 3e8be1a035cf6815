namespace ContentBuild;

/// <summary>Brings sounds to the loudness that their author asks for, so that none sticks out beside the others.</summary>
public static class Loudness
{
    /// <summary>No sample comes closer to the end of the scale than this.</summary>
    public const float Peak = 0.9f;

    /// <summary>How long ears need to judge how loud something is.</summary>
    private const float MomentSeconds = 0.2f;

    /// <summary>How loud the loudest moment seems, in decibels: 0 is the end of the scale, all sounds are below.</summary>
    public static float Measure(ReadOnlySpan<float> sound)
    {
        var energy = HeardEnergy(sound);
        var window = (int)(MomentSeconds * Synthesizer.Rate);
        var sum = 0.0;
        var maxSum = 1e-9;
        for (var i = 0; i < energy.Length; i++)
        {
            sum += energy[i] - (i >= window ? energy[i - window] : 0);
            maxSum = Math.Max(maxSum, sum);
        }

        return (float)(10 * Math.Log10(maxSum / window));
    }

    /// <summary>A copy of the sound that is as loud as wanted, or less loud if its samples would else go above the peak.</summary>
    /// <param name="decibels">The wanted loudness, in the decibels of <see cref="Measure"/>.</param>
    public static float[] Set(float[] sound, float decibels)
    {
        var factor = MathF.Pow(10, (decibels - Measure(sound)) / 20);
        var peak = sound.Max(Math.Abs) * factor;
        if (peak > Peak)
            factor *= Peak / peak;
        return Array.ConvertAll(sound, sample => sample * factor);
    }

    /// <summary>The energy of each sample without its deepest tones, which ears hardly hear.</summary>
    private static float[] HeardEnergy(ReadOnlySpan<float> sound)
    {
        var energy = new float[sound.Length];
        var deepTones = 0f;
        for (var i = 0; i < sound.Length; i++)
        {
            deepTones += (sound[i] - deepTones) * 0.05f;
            energy[i] = (sound[i] - deepTones) * (sound[i] - deepTones);
        }

        return energy;
    }
}
