using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The sound device. A machine without one plays silently, and says so in one line.</summary>
public sealed unsafe class Speaker : IDisposable
{
    private readonly SoundMixer mixer = Singletons.Get<SoundMixer>();
    private readonly float[] buffer = new float[2048];
    private readonly SDL_AudioStream* stream;
    private GCHandle self;

    public Speaker()
    {
        self = GCHandle.Alloc(this);
        // Without a sound card the usual driver, ALSA, would report that in ten lines of its own.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd"))
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio"u8);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundMixer.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(self));
        mixer.HasDevice = stream is not null;
        if (stream is null)
            Log.Warning($"The game plays without sound: {SDL_GetError()}");
        else
            SDL_ResumeAudioStreamDevice(stream);
    }

    public void Dispose()
    {
        // The stream goes first: after that, its thread asks for no more samples.
        if (stream is not null)
            SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint speaker, SDL_AudioStream* stream, int bytes, int total)
    {
        var self = (Speaker)GCHandle.FromIntPtr(speaker).Target!;
        for (var samplesLeft = bytes / sizeof(float); samplesLeft > 0; samplesLeft -= self.buffer.Length)
        {
            // Two channels: never half of a pair.
            var chunk = self.buffer.AsSpan(0, Math.Min(self.buffer.Length, (samplesLeft + 1) & ~1));
            self.mixer.Mix(chunk);
            fixed (float* data = chunk)
                SDL_PutAudioStreamData(stream, (nint)data, chunk.Length * sizeof(float));
        }
    }
}
