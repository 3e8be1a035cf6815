namespace Game.Battle;

public abstract partial class AIBase
{
    /// <summary>Seconds before a monster that came with the room attacks: the hero has to see it first.</summary>
    private const float QuietSeconds = 1.1f;

    /// <summary>Used again for each plain attack.</summary>
    private readonly EntityAttack plainAttack = new();
    private EntityAttackBase? entityAttack;

    private bool IsQuiet => m_MonsterEntity is { bCall: false, bDivide: false, SecondsHere: < QuietSeconds };

    /// <summary>Whether the fighter keeps turning to its target while an attack plays.</summary>
    protected bool IsCanRotate { get; set; }

    public void Attack([IdOf("Weapon_weapon")] int attackID, bool rotate)
    {
        RemoveMove();
        RemoveAttack();
        BeginAttack(plainAttack, attackID, rotate);
    }

    public void AttackSpecial([IdOf("Weapon_weapon")] int attackID, bool rotate)
    {
        RemoveMove();
        if (attackID < 1 || EntityAttackBase.Create($"EntityAttack{attackID}") is not { } attack)
            return;
        Debug.Log($"AttackSpecial:{attack.GetType().Name}");
        BeginAttack(attack, attackID, rotate);
    }

    public void RemoveAttack()
    {
        entityAttack?.UnInstall();
        entityAttack = null;
    }

    [ForScripts]
    public void StopAttack() => RemoveAttack();

    public bool GetAttackEnd() => entityAttack?.GetIsEnd() != false && m_Entity.m_AttackCtrl?.GetAttacking() != true;

    /// <summary>Fires a weapon, after turning to the target if asked.</summary>
    protected ActionAttack GetActionAttack(string name, [IdOf("Weapon_weapon")] int attackId, bool rotate = true) =>
        new(this) { name = name, attackId = attackId, bRotate = rotate };

    /// <summary>An attack that has a class of its own, such as EntityAttack1007.</summary>
    protected ActionAttack GetActionAttackSpecial(string name, [IdOf("Weapon_weapon")] int attackId, bool rotate = true) =>
        new(this) { name = name, attackId = attackId, bRotate = rotate, bAttackSpecial = true };

    /// <summary>An attack and a wait after it. With -1 for the longest wait, it always takes the shortest one.</summary>
    protected ActionSequence GetActionAttackWait([IdOf("Weapon_weapon")] int attackID, int minWaitMs, int maxWaitMs = -1) =>
        new(GetActionAttack("", attackID), GetActionWaitRandom("", minWaitMs, maxWaitMs == -1 ? minWaitMs : maxWaitMs));

    protected ActionDelegate GetActionRemoveAttack() => GetActionDelegate(RemoveAttack);

    private void BeginAttack(EntityAttackBase attack, [IdOf("Weapon_weapon")] int id, bool rotate)
    {
        entityAttack = attack;
        attack.SetRotate(rotate);
        attack.Init(m_Entity, id);
    }

    /// <summary>One attack of a script: the fighter turns, fires, and waits for the end of the clip.</summary>
    public sealed class ActionAttack(AIBase ai) : ActionUIBase
    {
        private bool hasBegun;

        [IdOf("Weapon_weapon")] public int attackId;
        public bool bAttackSpecial;
        public bool bRotate = true;

        protected override void OnInit()
        {
            m_Entity = ai.m_Entity;
            hasBegun = false;
            ai.RemoveAttack();
        }

        protected override void OnUpdate(float interpolation)
        {
            if (!m_Entity.Exists() || m_Entity.m_HatredTarget is not { } target || m_Entity.m_AttackCtrl is not { } control)
            {
                End();
                return;
            }

            if (!hasBegun && !m_Entity.IsAttackAllowed)
            {
                End();
                return;
            }

            if (!hasBegun && (m_Entity.m_Weapon?.HasShotsLeft == true || !TryFire(control, target)))
                return;

            if (ai.IsCanRotate && bRotate)
                control.RotateUpdate(target);
            if (ai.GetAttackEnd())
                End();
        }

        /// <summary>Begins the attack; false as long as the fighter still has to turn to its target.</summary>
        private bool TryFire(AttackControl control, EntityBase target)
        {
            if (bRotate)
                control.RotateUpdate(target);
            if (ai.IsQuiet || (bRotate && !control.RotateOver()))
                return false;
            hasBegun = true;
            if (bAttackSpecial)
                ai.AttackSpecial(attackId, bRotate);
            else
                ai.Attack(attackId, bRotate);
            return true;
        }
    }
}
