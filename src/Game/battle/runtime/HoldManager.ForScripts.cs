using Game.Services;

namespace Game.Battle;

public sealed partial class HoldManager
{
    public HoldPoolManager Pool { get; } = new();

    public SoundManager? Sound => SoundManager.Instance;

    public void SetSound(SoundManager sound) => Singletons.Set(sound);

    public LanguageManager Language => LanguageManager.Instance;

    public void PreLoadBullet(int bulletID) => FillPool(GameLogic.Release.Bullet, bulletID, 6);
}
