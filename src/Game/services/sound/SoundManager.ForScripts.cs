namespace Game.Services;

public sealed partial class SoundManager
{
    internal AudioSource MusicSource => music;

    public void PlayUI([IdOf("Sound_sound")] SoundUIType type, SceneObject? owner = null) => PlayUI((int)type, owner);

    /// <summary>Nothing to do: a clip comes quickly enough when it is first heard.</summary>
    public void PreloadSound(string path)
    {
    }

    public void SetBackgroundVolume(float volume) => music.Volume = volume;
}
