namespace Engine;

/// <summary>One clip that is heard. The game sets how loud; the mixer moves it on, on the thread of the sound device.</summary>
internal sealed class Voice
{
    /// <summary>How much of a change in loudness happens with each sample: a few milliseconds in all, so that nothing clicks.</summary>
    private const float GlidePerSample = 0.008f;

    /// <summary>A sound is silent after this many times the length of its glide: then a thousandth of it is left.</summary>
    private const float GlidesToSilence = 7;

    private SoundClip? clip;

    /// <summary>The next sample. It lies between two where the clip has another rate than the mixer.</summary>
    private double position;

    private float currentLeft;
    private float currentRight;
    private float glide;
    private bool isEnding;

    /// <summary>The source that plays the clip; null when the clip only plays to its end.</summary>
    public AudioSource? Owner { get; set; }

    public bool IsFree => clip is null;

    public long StartNumber { get; private set; }

    public float LeftVolume { get; set; }

    public float RightVolume { get; set; }

    /// <summary>Whether the source is paused: the sound fades, and goes on from there later.</summary>
    public bool IsPaused { get; set; }

    public bool Loop { get; set; }

    public void Start(SoundClip sound, AudioSource owner, long startNumber)
    {
        clip = sound;
        position = 0;
        currentLeft = 0;
        currentRight = 0;
        isEnding = false;
        glide = GlidePerSample;
        StartNumber = startNumber;
        Owner = owner;
    }

    /// <summary>Fades over some seconds; after that the voice is free.</summary>
    public void End(float seconds)
    {
        glide = Math.Min(GlidePerSample, GlidesToSilence / (seconds * SoundMixer.Rate));
        isEnding = true;
    }

    public void Free()
    {
        clip = null;
        Owner = null;
    }

    /// <summary>Adds its sound to a mix of two channels.</summary>
    public void Add(Span<float> mix)
    {
        if (clip is not { } playing)
            return;
        var samples = playing.Samples;
        var channels = playing.Channels;
        var count = samples.Length / channels;
        var isSilent = isEnding || IsPaused;
        var targetLeft = isSilent ? 0 : LeftVolume;
        var targetRight = isSilent ? 0 : RightVolume;
        // A new sound starts at its full loudness: only changes glide.
        if (position == 0)
        {
            currentLeft = targetLeft;
            currentRight = targetRight;
        }

        var step = IsPaused ? 0 : (float)playing.Rate / SoundMixer.Rate;
        for (var i = 0; i < mix.Length; i += 2)
        {
            if (position >= count)
            {
                if (!Loop || count == 0)
                {
                    Free();
                    return;
                }

                position %= count;
            }

            if (isSilent && currentLeft < 0.0005f && currentRight < 0.0005f)
            {
                if (isEnding)
                    Free();
                return;
            }

            // Between two samples each counts by its nearness, turned from a whole number into one from -1 to 1.
            var index = (int)position;
            var afterLast = Loop ? 0 : index;
            var next = index + 1 < count ? index + 1 : afterLast;
            var nextWeight = (float)(position - index) / short.MaxValue;
            var currentWeight = 1f / short.MaxValue - nextWeight;
            // The channels lie side by side. A clip with a single one sounds the same on both sides.
            var left = index * channels;
            var nextLeft = next * channels;
            var right = left + channels - 1;
            var nextRight = nextLeft + channels - 1;
            mix[i] += (samples[left] * currentWeight + samples[nextLeft] * nextWeight) * currentLeft;
            mix[i + 1] += (samples[right] * currentWeight + samples[nextRight] * nextWeight) * currentRight;
            currentLeft += (targetLeft - currentLeft) * glide;
            currentRight += (targetRight - currentRight) * glide;
            position += step;
        }
    }
}
