/*
 * Lets moths circle the fighter and rebuilds them whenever an upgrade announces a change through
 * OnSkillAction. Prefab, ratio, size and turning are read from numbers that other skills leave
 * under their class names, and SkillAlone1008200 is one of those: it publishes its numbers, then
 * sends the signal. A touch may also call a helper, up to a limit.
 */
namespace Game.Battle;

/// <summary>Moths that circle the fighter. Upgrades change them while they fly: what they are, how large, and whom they call.</summary>
public sealed class SkillAlone1000805 : SkillAlone1016
{
    private const string Silver = "SkillAlone1008200", Larger = "SkillAlone1009591", Call = "SkillAlone1021021";
    private const int Changed = 1000805, Dust = 3500150;
    private const float Opposite = 180;

    /// <summary>How many helpers the moths have called by their touch.</summary>
    private int called;

    protected override string Template
    {
        get
        {
            var silver = GameLogic.GetEntityDataArgs<string>(Silver, "res");
            // With the silver upgrade's usual "1016_05" the path ends in SkillAlone1016_05; an
            // empty text falls back to the skill's own.
            return $"Game/SkillPrefab/SkillAlone{(string.IsNullOrEmpty(silver) ? GetStr("res") : silver)}";
        }
    }

    /// <summary>
    /// A ratio of 0.5 with an upgrade of 0.2 gives 0.6; an upgrade below 0 counts as none.
    /// </summary>
    protected override float Ratio => GetFloat("ratio") * (1 + Math.Max(0, Data.GetArgs<float>(Larger, "hitRatio")));

    protected override int Buff => GetBuffID();

    protected override void OnInstall()
    {
        On(fighter => ref fighter.OnSkillAction, id =>
        {
            if (id != Changed)
                return;
            // Settle must come before the new install, which subscribes and builds from the
            // beginning.
            Settle();
            OnInstall();
        });
        base.OnInstall();
    }

    protected override void OnJoin(SkillAloneAttrGoodBase[] parts)
    {
        var turn = GameLogic.GetEntityDataArgs<float>(Silver, "rot");
        if (turn != 0)
            m_Entity.SetAttributeRotate(turn, Opposite);
        var larger = Data.GetArgs<float>(Larger, "size");
        var size = larger == 0 ? 1 : larger;
        foreach (var part in parts)
        {
            part.SetSize(size);
            part.SetAttackAction(OnTouch);
        }
    }

    private void OnTouch(EntityBase touched)
    {
        var body = Data.GetArgs<int>(Call, "charid");
        if (!touched.Exists() || m_Entity.GetIsDead() || body < 1 || called >= Data.GetArgs<int>(Call, "maxnum"))
            return;
        var attack = GameLogic.GetHeroAttackBase(Data.GetArgs<float>(Call, "hitratio"));
        m_Entity.CreatePartBody(body, touched.position, Data.GetArgs<float>(Call, "time"), attack, mSkillLevel, part =>
        {
            called++;
            // The count falls when a helper goes, so maxnum limits how many are there at once.
            part.OnRemoveEvent2 = _ => called--;
            part.PlayEffect(Dust);
        });
    }
}

/// <summary>Makes the moths silver, and turn the other way.</summary>
public sealed class SkillAlone1008200 : SkillAloneBase
{
    private const int Moths = 1000805;

    protected override void OnInstall()
    {
        AtEnd(Tell);
        Publish("res", GetStr("res", "1016_05"));
        Publish("rot", GetFloat("rot", -3));
        // Comes after both numbers, since the moths read them as soon as they hear it.
        Tell();
    }

    private void Tell() => m_Entity.OnSkillAction?.Invoke(Moths);
}
