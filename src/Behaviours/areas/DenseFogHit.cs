/*
 * Runs a fog area whose contacts split in two: the hero gets or loses attributes through
 * AddMoreAtt, while others are hit on entry and go to the base class. On each beat OnAttack sends
 * the buff to the living in entityList and may let lightning strike one of them. The field added
 * remembers what the hero was given, so entry, exit and OnDeInit can come in different orders
 * without giving or taking twice.
 */
namespace Game.Battle;

/// <summary>
/// A fog that hits whoever comes into it and gives all inside a buff at a steady beat. With the skills for it lightning strikes out
/// of it, and it strengthens the hero.
/// </summary>
public sealed class DenseFogHit : BeatingArea
{
    private const string Lightning = "SkillAlone1000210", Shelter = "SkillAlone1007200", Icon = "Att_Attack";
    private const int Sheltered = 1000944;

    private float[] buffargs = [];
    private float thunderHitratio;
    [IdOf("Fx_fx")] private int effectid;
    [IdOf("Buff_alone")] private int buffid;
    private bool canThunderHit;
    private (string Attack, string MissRate)? added;
    private SceneObject? effectGo;

    protected override void OnInit()
    {
        base.OnInit();
        // Without an owner the hero becomes the sender of the buffs and the lightning.
        m_Entity ??= GameLogic.Self;
    }

    /// <summary>Hit ratio, size, seconds, seconds between two beats, the buff, the lightning's effect.</summary>
    protected override void OnArgs()
    {
        buffargs = [GetArgs<float>(0)];
        buffid = GetArgs<int>(4);
        effectid = GetArgs<int>(5);
        // Comparing with true turns a missing owner into false, so such a fog has no lightning.
        canThunderHit = m_Entity?.m_EntityData.GetArgs<bool>(Lightning, "learned") == true;
        thunderHitratio = m_Entity?.m_EntityData.GetArgs<float>(Lightning, "hitratio") ?? 0;
        SetSize(GetArgs<float>(1));
        Beat(GetArgs<float>(3));
        SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(GetArgs<float>(2));
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (entity.Type == EntityType.PartBody)
            return;
        // The hero is caught before the attack and the base call, so the fog neither hits him nor
        // hands him to the base class.
        if (entity == GameLogic.Self)
        {
            AddMoreAtt(false);
            return;
        }

        AttackByArg(entity);
        base.TriggerEnter(entity);
    }

    protected override void TriggerExit(EntityBase entity)
    {
        if (entity == GameLogic.Self)
            AddMoreAtt(true);
        else
            base.TriggerExit(entity);
    }

    protected override void OnAttack()
    {
        // Going backwards and checking the index again keeps the loop in range if a buff shortens
        // the list while it runs.
        for (var i = entityList.Count - 1; i >= 0; i--)
            if (i < entityList.Count && entityList[i] is var entity && entity.Exists() && !entity.GetIsDead())
                GameLogic.SendBuff(entity, m_Entity, buffid, mSkillLevel, mSkillType, buffargs);
        if (entityList.Count > 0 && canThunderHit)
            OnThunder(entityList[GameRandom.Range(0, entityList.Count)]);
    }

    protected override void OnDeInit()
    {
        // The hero may still be inside when the fog ends, so his bonus is taken back here; if he
        // has none, nothing happens.
        AddMoreAtt(true);
        base.OnDeInit();
    }

    private void OnThunder(EntityBase target)
    {
        // The choice is made from the whole list, which may hold the dead, so a beat can pass
        // without lightning.
        if (target.Exists() && !target.GetIsDead())
            GameLogic.PlaceArea<ThunderHit>(effectid, target.position, m_Entity, mSkillLevel, 1, thunderHitratio, 1)?.SetFilterPlayer(true);
    }

    /// <summary>What the fog gives the hero, it takes back as it was given.</summary>
    private void AddMoreAtt(bool del)
    {
        // Goes on only if del equals "something was added": a second entry (false against true)
        // and an exit without a bonus (true against false) both stop here.
        if (del != added is not null || GameLogic.Self is not { } hero)
            return;
        if (del)
        {
            // Uses the stored texts, not the skill's present ones, so that the same amounts go as
            // came, even if the skill has changed since.
            Change(hero, added!.Value, true);
            added = null;
            GameLogic.RemoveUIBuffEffect(Icon);
            GameLogic.EffectCache(effectGo);
            effectGo = null;
            return;
        }

        var attack = GameLogic.GetEntityDataArgs<string>(Shelter, "Attack");
        var missRate = GameLogic.GetEntityDataArgs<string>(Shelter, "MissRate");
        if (string.IsNullOrEmpty(attack) || string.IsNullOrEmpty(missRate))
            return;
        added = (attack, missRate);
        Change(hero, added.Value, false);
        GameLogic.AddUIBuffEffect(Icon);
        if (GameLogic.GetEntityDataArgs<int>(Shelter, "effectid") is > 0 and var once)
            hero.PlayEffect(once);
        m_Entity?.PlayEffect(Sheltered, useMap: false, onLoaded: effect => effectGo = effect);
    }

    private static void Change(EntityBase hero, (string Attack, string MissRate) texts, bool del)
    {
        GameLogic.ModifyAttributes(hero, texts.Attack, del, true);
        GameLogic.ModifyAttributes(hero, texts.MissRate, del, true);
    }
}
