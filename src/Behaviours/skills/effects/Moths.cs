/*
 * Keeps moths on the fighter's ring through the inherited OnInstall, which loads Template, builds
 * the hitting parts from HitRatio and Buff, and hands them to OnBeginCircling. Upgrades act
 * through numbers published under their own names. Look, size and hit ratio are read while the
 * moths are built, so a change shows only after a rebuild, whereas the helper numbers are read at
 * each touch. SkillAlone1008200 therefore publishes its values and then raises OnSkillAction with
 * the moths' id, on which they undo everything and install again.
 */
namespace Game.Battle;

/// <summary>
/// Moths that circle the fighter. Upgrades change what they look like, make them larger, or let them call helpers by their touch.
/// </summary>
public sealed class SkillAlone1000805 : SkillAlone1016
{
    private const string SilverMothsSkill = "SkillAlone1008200";
    private const string MothParadeSkill = "SkillAlone1009591";
    private const string MothNurserySkill = "SkillAlone1021021";
    private const int NightMothsSkill = 1000805, DustEffect = 3500150;
    private const float OppositeDegrees = 180;

    /// <summary>How many of the helpers that the moths have called are still there.</summary>
    private int helperCount;

    protected override string Template
    {
        get
        {
            var silverTemplate = GameLogic.GetEntityDataArgs<string>(SilverMothsSkill, "res");
            // With "1016_05" published the path ends in SkillAlone1016_05; null or empty text
            // falls back to the row's own "res".
            return $"Game/SkillPrefab/SkillAlone{(string.IsNullOrEmpty(silverTemplate) ? GetStr("res") : silverTemplate)}";
        }
    }

    /// <summary>
    /// The upgrade adds a share of the row's ratio: 0.5 with a bonus of 0.2 gives 0.6. A negative
    /// bonus counts as none.
    /// </summary>
    protected override float HitRatio => GetFloat("ratio") * (1 + Math.Max(0, Data.GetArgs<float>(MothParadeSkill, "hitRatio")));

    protected override int Buff => GetBuffID();

    protected override void OnInstall()
    {
        On(fighter => ref fighter.OnSkillAction, id =>
        {
            // An upgrade has come or gone: the moths are made anew.
            if (id != NightMothsSkill)
                return;
            // The old moths must go first, because OnInstall puts another set on the ring. The
            // helper count is left alone, since helpers already called still report their own
            // removal.
            UndoAll();
            OnInstall();
        });
        base.OnInstall();
    }

    protected override void OnBeginCircling(SkillAloneAttrGoodBase[] parts)
    {
        var degreesPerFrame = GameLogic.GetEntityDataArgs<float>(SilverMothsSkill, "rot");
        if (degreesPerFrame != 0)
            m_Entity.SetAttributeRotate(degreesPerFrame, OppositeDegrees);
        var upgradedSize = Data.GetArgs<float>(MothParadeSkill, "size");
        // 0 means that no upgrade has left a size, and would otherwise shrink the moths to
        // nothing.
        var size = upgradedSize == 0 ? 1 : upgradedSize;
        foreach (var part in parts)
        {
            part.SetSize(size);
            part.SetAttackAction(OnTouch);
        }
    }

    private void OnTouch(EntityBase touched)
    {
        var helperID = Data.GetArgs<int>(MothNurserySkill, "charid");
        // Without the upgrade the id reads as 0, which ends the call here.
        if (!touched.Exists() || m_Entity.GetIsDead() || helperID < 1 || helperCount >= Data.GetArgs<int>(MothNurserySkill, "maxnum"))
            return;
        var attack = GameLogic.GetHeroAttackBase(Data.GetArgs<float>(MothNurserySkill, "hitratio"));
        m_Entity.CreatePartBody(helperID, touched.position, Data.GetArgs<float>(MothNurserySkill, "time"), attack, mSkillLevel, helper =>
        {
            helperCount++;
            // Pairs with the increment above, so each helper that goes frees one place below
            // "maxnum".
            helper.OnRemoveEvent2 = _ => helperCount--;
            helper.PlayEffect(DustEffect);
        });
    }
}

/// <summary>Makes the moths silver, and turn the other way.</summary>
public sealed class SkillAlone1008200 : SkillAloneBase
{
    private const int NightMothsSkill = 1000805;

    protected override void OnInstall()
    {
        AtEnd(NotifyMoths);
        Publish("res", GetStr("res", "1016_05"));
        Publish("rot", GetFloat("rot", -3));
        // Comes after both publications, because the moths read the values during this very call.
        NotifyMoths();
    }

    private void NotifyMoths() => m_Entity.OnSkillAction?.Invoke(NightMothsSkill);
}
