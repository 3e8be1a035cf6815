namespace Game.Battle;

/// <summary>Bursts into a ring of others, whatever ends it.</summary>
public class Bullet1029 : BulletBase
{
    private const int num = 10, Splinter = 3036, Special = 30;

    protected override void OnDeInit()
    {
        base.OnDeInit();
        if (GameLogic.IsBulletRecycle || mBulletTransmit is not { } shot)
            return;
        for (var i = 0; i < num; i++)
            if (GameLogic.Release.Bullet.CreateBullet(m_Entity, Splinter, Transform.Position, bulletAngle + 360 / num * i) is { } bullet && shot.bRebound)
                TurnBack(bullet, shot);
    }

    /// <summary>The splinters of a shot that was turned back count as turned back too.</summary>
    private static void TurnBack(BulletBase bullet, BulletTransmit shot)
    {
        bullet.m_Data = bullet.m_Data?.Copy();
        if (bullet.m_Data is { } row)
            row.SpecialAttribute = Special;
        if (bullet.mBulletTransmit is not { } own)
            return;
        (own.CritRate, own.CritSuperRate, own.bRebound) = (0, 0, true);
        own.SetAttack(shot.GetAttack());
    }
}
