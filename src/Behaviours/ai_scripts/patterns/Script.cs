using ActionBase = Game.Battle.ActionBasic.ActionBase;

namespace Game.Battle;

/// <summary>
/// A script that reads like its steps: <c>class AI3030() : Script(s => [s.Approach(6), s.Attack(), s.Wait(1000)]);</c>. They run one after
/// the other and then again from the first. Times are milliseconds; one number is exact, two are the least and the most.
/// </summary>
public abstract class Script(Func<Script.Words, ActionBase[]> steps) : AIBase
{
    protected override void OnInit()
    {
        foreach (var step in steps(new(this)))
            AddAction(step);
    }

    /// <summary>What a script can say.</summary>
    public sealed class Words(Script script)
    {
        private EntityBase Self => script.m_Entity;

        /// <summary>The weapon of the monster's row, or one of its others with what stands in for a missing entry.</summary>
        public int Weapon(int other = -1, int otherwise = 0) => other < 0 ? Self.m_Data?.WeaponID ?? 0 : Self.m_Data?.GetWeaponID(other, otherwise) ?? otherwise;

        public ActionBase Wait(int min, int max = -1) => script.GetActionWaitRandom("", min, max == -1 ? min : max);

        public ActionBase Attack() => Attack(Weapon());

        public ActionBase Attack(int weapon) => script.GetActionAttack("", weapon);

        /// <summary>An attack with conduct of its own.</summary>
        public ActionBase Special() => script.GetActionAttackSpecial("", Weapon());

        public ActionBase StopAttack() => script.GetActionRemoveAttack();

        public ActionBase Stand() => script.GetActionRemoveMove();

        public ActionBase FaceHero() => script.GetActionRotateToEntity(GameLogic.Self);

        public ActionBase Wander(int min, int max = -1) => new AIMove1002(Self, min, max, 0);

        /// <summary>Goes for its target until it is that near.</summary>
        public ActionBase Approach(float near) => new AIMove1022(Self, near, 1000);

        /// <summary>Goes for the hero around what lies between; for good without times.</summary>
        public ActionBase Hunt(int min = 0, int max = 0) => new AIMove1011(Self, min, max);

        public ActionBase Follow(int min, int max) => new AIMove1006(Self, min, max);

        /// <summary>Leaps beside its target, so many cells away.</summary>
        public ActionBase Leap(int range) => new AIMove1040(Self, range, 0, 3500025);

        public ActionBase Move(Func<EntityBase, AIMoveBase> make) => make(Self);

        public ActionBase Do(Action<EntityBase> act) => GetActionDelegate(() => act(Self));

        public ActionBase Seq(params ActionBase[] steps) => new ActionSequence(steps);

        /// <summary>One of them by chance, the heavier the likelier, as long as it lives.</summary>
        public ActionBase Pick(params (int Weight, ActionBase Step)[] choices)
        {
            var pick = new ActionChooseRandom { m_Entity = Self, ConditionBase = script.GetIsAlive };
            foreach (var (weight, step) in choices)
                pick.AddAction(weight, step);
            return pick;
        }
    }
}
