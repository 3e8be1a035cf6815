using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A killed enemy may drop a berry that heals. There is a limit to how many are dropped.</summary>
public sealed class SkillAlone1002011 : SkillAloneBase
{
    private const int BerryEffect = 1000983, PickEffect = 1000985, HealingBuff = 1002011;
    private const float Height = 0.5f;

    /// <summary>A free place beside a fighter, to which a drop may roll.</summary>
    [ForScripts]
    public static Vector3 EffectEndPos(EntityBase entity)
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var column = map.DropPosXNew(entity, randMin: 2, randMax: 2);
        var row = map.DropPosYNew(entity, randMin: 2, randMax: 2);
        return map.GetWorldPositionUnscale(column, row);
    }

    /// <summary>Start, top and end of the arc in which a drop flies from a fighter to <see cref="EffectEndPos"/>.</summary>
    [ForScripts]
    public static Vector3[] GeteMovepath(EntityBase entity)
    {
        var start = entity.position;
        var end = EffectEndPos(entity);
        return [start, ((start + end) / 2) with { Y = 3 }, end];
    }

    protected override void OnInstall() => On(fighter => ref fighter.OnMonsterDead, dead =>
    {
        var run = Save.LocalSave.Instance.BattleIn;
        var droppedCount = run?.DropHpBallNum ?? 0;
        var isLucky = GetRatioInt(0, 100) <= GetInt("ratio", 50);
        var isEnough = droppedCount >= GameLogic.SelfAttribute.HpBallMaxNum.Value + 1;
        if (!isLucky || isEnough || !dead.GetIsDead() || !GameLogic.Release.MapCreatorCtrl.CanDrop())
            return;
        run?.DropHpBallNum = droppedCount + 1;
        Drop(dead);
    });

    private void Drop(EntityBase dead)
    {
        var position = dead.position with { Y = Height };
        var berry = GameLogic.PlaceArea(GetInt("effectID", BerryEffect), position, dead, attackRatio: 1,
            GetInt("buffID", HealingBuff), skillLevel: mSkillLevel, skillType: mSkillType);
        if (berry is null)
            return;
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(dead, range: 2, out var x, out var z);
        berry.Transform.LocalEulerAngles = new(0, Utils.getAngle(new Vector3(x, Height, z) - dead.position) - 90, 0);
        berry.EnaleAutoDestroy(false);
        berry.SetAttackAction(_ =>
        {
            PlayEffect(PickEffect, berry.Transform.Position);
            GameLogic.EffectCache(berry.SceneObject);
        });
    }
}

/// <summary>A part of what berries heal becomes a shield for some seconds. A new shield replaces the last one.</summary>
public sealed class SkillAlone1002020() : SharedNumbers(("bloodSpriteHoldTime", 10f))
{
    private const int ShieldEvent = 0, ShieldKind = 1, ShieldSlot = 0;
    private const int ShellEffect = 3500178;

    private Sequence? shieldEnd;
    private long shieldLeft;

    protected override void OnInstall()
    {
        base.OnInstall();
        shieldLeft = 0;
        AtEnd(() => Data.RemoveDamageAbsorptionShield(ShieldSlot));
        On(fighter => ref fighter.OnComponentEventAction, (id, args) =>
        {
            if (id == ShieldEvent && args is [ShieldKind, _, var amount, ..])
                Protect(Convert.ToInt64(amount));
        });
        On(fighter => ref fighter.OnShieldAbsorption, (_, absorbed) =>
        {
            shieldLeft = Math.Max(0, shieldLeft - absorbed);
            if (shieldLeft == 0)
                shieldEnd?.Kill();
            Show();
        });
    }

    private void Protect(long amount)
    {
        Data.UpdateDamageAbsorptionShield(ShieldSlot, amount - shieldLeft);
        shieldLeft = amount;
        shieldEnd?.Kill();
        shieldEnd = After(GetFloat("bloodShieldRemoveTime", 10), () =>
        {
            Data.UpdateDamageAbsorptionShield(ShieldSlot, -shieldLeft);
            shieldLeft = 0;
            Show();
        });
        Show();
    }

    /// <summary>Shows the shield as long as any shield of its slot protects, whoever gave it.</summary>
    private void Show()
    {
        if (Data.GetDamageAbsorptionShieldValue(ShieldSlot) < 1)
            RemoveEffect();
        else if (effect is null)
            ShowLastingEffect(ShellEffect);
    }
}
