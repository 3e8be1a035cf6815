namespace Game.Battle;

/// <summary>Lightning that strikes whom it was made on.</summary>
public class Bullet3013 : BulletBase
{
    private const float enabletime = 0.03f;

    protected override void OnInit()
    {
        bLight45 = true;
        base.OnInit();
        SetBoxEnableOnce(enabletime);
    }
}
