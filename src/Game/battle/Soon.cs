// SOON: types that are being written. Whoever lands one takes it out of here.

namespace Game.Battle;

public sealed class HeroDropCtrl
{
    public void Init()
    {
    }

    public void StartDrop()
    {
    }
}

