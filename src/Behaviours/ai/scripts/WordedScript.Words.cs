using System.Numerics;
using Qel.Util;

namespace Game.Battle;

public abstract partial class WordedScript
{
    /// <summary>
    /// What a script can say. Steps are made when the script is built and begin when it is their turn; questions such as
    /// <see cref="HasTarget"/> and draws are answered while it is built, so they belong in scripts that are built anew for each round.
    /// </summary>
    public sealed class Words(WordedScript script)
    {
        private const int SprayShotCount = 30;
        private const float SprayPauseSeconds = 0.06f, SprayDistance = 1.5f;

        private EntityBase Self => script.m_Entity;

        public bool HasTarget => Self.m_HatredTarget is not null;

        public float HeroDistance => GameLogic.Self is { } hero ? Vector3.Distance(hero.position, Self.position) : float.MaxValue;

        /// <summary>Whether its target is near, and nothing lies between.</summary>
        /// <param name="range">The distance below which the target is near.</param>
        public bool CanSeeTarget(float range) =>
            Self.m_HatredTarget is { } target && Vector3.Distance(target.position, Self.position) < range
                && !GameLogic.CheckLine(Self, target);

        /// <summary>The weapon of the fighter's row, or one of the other weapons there.</summary>
        /// <param name="weaponIndex">The index among the other weapons; -1 for its own weapon.</param>
        /// <param name="defaultWeapon">The weapon to take when the row lacks that entry.</param>
        public int Weapon(int weaponIndex = -1, int defaultWeapon = 0) =>
            weaponIndex < 0 ? Self.m_Data?.WeaponID ?? 0 : Self.m_Data?.GetWeaponID(weaponIndex, defaultWeapon) ?? defaultWeapon;

        /// <summary>One of the other weapons of its row, by chance.</summary>
        [IdOf("Weapon_weapon")] public int AnyWeapon => Self.m_Data?.GetRanWeaponID() ?? 0;

        public ActionBase Wait(int minMs, int maxMs = -1) => script.GetActionWaitRandom("", minMs, maxMs == -1 ? minMs : maxMs);

        /// <summary>Lets its body blink for some milliseconds, as a warning of something that no clip prepares.</summary>
        public ActionBase Blink(int ms) => Do(self => self.m_Body?.SetWarning(ms / 1000f));

        /// <summary>Blinks for some milliseconds, and then does what that announces. Who is held meanwhile blinks anew.</summary>
        public ActionBase Warn(int ms, params ReadOnlySpan<ActionBase> steps) =>
            new ActionSequence([new Warning(Self, ms / 1000f, () => Self.m_Body?.SetWarning(ms / 1000f)), .. steps]);

        // Attacks
        public ActionBase Attack() => Attack(Weapon());

        public ActionBase Attack([IdOf("Weapon_weapon")] int weapon) => script.GetActionAttack("", weapon);

        /// <summary>Attacks where it looks, without turning to its target.</summary>
        public ActionBase AttackAhead() => AttackAhead(Weapon());

        /// <inheritdoc cref="AttackAhead()"/>
        public ActionBase AttackAhead([IdOf("Weapon_weapon")] int weapon) => script.GetActionAttack("", weapon, rotate: false);

        /// <summary>An attack with one of these weapons, by chance. Each is given like those of <see cref="Weapon"/>.</summary>
        public ActionBase AttackWithOneOf([IdOf("Weapon_weapon")] params (int Index, int Weapon)[] weapons)
        {
            var (weaponIndex, defaultWeapon) = weapons[GameLogic.Random(0, weapons.Length)];
            return Attack(Weapon(weaponIndex, defaultWeapon));
        }

        /// <summary>An attack with a class of its own, which may go on until <see cref="StopAttack"/>.</summary>
        public ActionBase SpecialAttack() => SpecialAttack(Weapon());

        /// <inheritdoc cref="SpecialAttack()"/>
        public ActionBase SpecialAttack([IdOf("Weapon_weapon")] int weapon, bool turns = true) =>
            script.GetActionAttackSpecial("", weapon, turns);

        public ActionBase StopAttack() => script.GetActionRemoveAttack();

        /// <summary>Shows for some milliseconds where shots will go, and then does what fires them.</summary>
        /// <param name="draw">Draws their directions in the room.</param>
        public ActionBase Aim(int ms, Func<float[]> draw, Action<EntityBase, float[]> fire)
        {
            float[] headings = [];
            return new ActionSequence(
                new Warning(Self, ms / 1000f, () => Self.m_Body?.Aims.Show(headings = draw())),
                Do(self =>
                {
                    self.m_Body?.Aims.Hide();
                    fire(self, headings);
                }));
        }

        /// <summary>A ring of shots, evenly all around, whose directions show beforehand.</summary>
        /// <param name="isTurned">Whether the ring is turned by a random angle each time.</param>
        /// <param name="fixedAngle">The direction of the first shot, in degrees, when the ring is not turned.</param>
        /// <param name="ms">For how many milliseconds they show.</param>
        public ActionBase AimRing(int count, [IdOf("Weapon_weapon")] int weapon = 0,
            bool isTurned = false, float fixedAngle = 0, int ms = 500) =>
            Aim(ms, () => Ring(count, isTurned ? GameLogic.Random(0f, 360f) : fixedAngle), (self, headings) => Shoot(self, headings, weapon));

        /// <summary>Shows half a second long that shots will go anywhere, and begins to spray them; the script goes on meanwhile.</summary>
        /// <param name="clip">The clip that shows it.</param>
        public ActionBase Spray(string clip, [IdOf("Weapon_weapon")] int weapon) => Aim(500, static () => Ring(count: 8, first: 0), (self, _) =>
        {
            self.m_AniCtrl?.SendEvent(clip, force: false, playSound: true);
            var spray = script.Sequences.Get();
            for (var shot = 0; shot < SprayShotCount; shot++)
                spray.Call(() => SprayShot(self, weapon)).Wait(SprayPauseSeconds);
            spray.Call(() => self.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: false, playSound: true));
        });

        // Moves
        public ActionBase StopMoving() => script.GetActionRemoveMove();

        public ActionBase FaceHero() => script.GetActionRotateToEntity(GameLogic.Self);

        public ActionBase Wander(int minMs, int maxMs = -1) => new AIMove1002(Self, minMs, maxMs, range: 0);

        /// <summary>Wanders as long as it has no target.</summary>
        public ActionBase Roam(int minMs, int maxMs) => new AIMove10062(Self, minMs, maxMs);

        /// <summary>Runs to where the hero is far.</summary>
        public ActionBase Flee(int minMs, int maxMs) => new AIMove2000(Self, minMs, maxMs);

        /// <summary>Walks to its target until the target is near.</summary>
        /// <param name="range">From which distance the target is near.</param>
        /// <param name="maxSeconds">How long it walks at most.</param>
        public ActionBase Approach(float range, float maxSeconds = 1000) => new AIMove1022(Self, range, maxSeconds);

        public ActionBase WalkToTarget(int minMs, int maxMs = 0) => new AIMove1018(Self, minMs, maxMs);

        /// <summary>Runs after the hero, around what lies between. Without times it never ends.</summary>
        public ActionBase Hunt(int minMs = 0, int maxMs = 0) => new AIMove1011(Self, minMs, maxMs);

        public ActionBase Follow(int minMs, int maxMs) => new AIMove1006(Self, minMs, maxMs);

        public ActionBase Dash(float minLength = 5, float maxLength = 7) => new AIMove1004(Self, minLength, maxLength);

        /// <summary>Leaps to a place beside its target.</summary>
        /// <param name="range">How far from the target it lands, in cells.</param>
        public ActionBase Leap(int range) => new AIMove1040(Self, range, attackID: 0, effectID: 3500025);

        /// <summary>Leaps to the middle of the room.</summary>
        public ActionBase LeapToCenter()
        {
            var leap = new AIMove1019(Self, 0);
            leap.SetEndPos(0, 0);
            return leap;
        }

        public ActionBase Move(Func<EntityBase, AIMoveBase> make) => make(Self);

        // Anything else
        public ActionBase Do(Action<EntityBase> action) => GetActionDelegate(() => action(Self));

        /// <summary>Plays the clip of an event, such as that of a skill.</summary>
        public ActionBase Event(string name) => Do(self => self.m_AniCtrl?.SendEvent(name, force: false, playSound: true));

        /// <summary>Calls monsters of a kind, as far as InitCallData allows it, and waits.</summary>
        public ActionBase Summon([IdOf("Character_Char")] int id, int waitMs = 0) =>
            new ActionSequence(script.GetActionCall(id), script.GetActionWait("", waitMs)) { ConditionBase = () => script.GetCanCall(id) };

        // Steps together

        /// <summary>Several steps as one, whose end takes a frame of its own.</summary>
        public ActionBase Seq(params ActionBase[] steps) => new ActionSequence(steps);

        /// <summary>One step or the other. The condition is asked when their turn comes.</summary>
        public ActionBase Choose(Func<EntityBase, bool> condition, ActionBase then, ActionBase? otherwise = null) =>
            new ActionChoose { Condition = () => condition(Self), ResultTrue = then, ResultFalse = otherwise };

        /// <summary>Does these steps only if the fighter has a target when their turn comes.</summary>
        public ActionBase IfTarget(params ActionBase[] steps) => new ActionSequence(steps) { ConditionBase = script.GetHaveHatred };

        /// <summary>Draws one of these steps by their weights, as long as the fighter lives.</summary>
        public ActionBase Pick(params (int Weight, ActionBase Step)[] choices)
        {
            var pick = new ActionChooseRandom { m_Entity = Self, ConditionBase = script.GetIsAlive };
            foreach (var (weight, step) in choices)
                pick.AddAction(weight, step);
            return pick;
        }

        /// <summary>Changes something before these steps, and puts it back after them.</summary>
        public ActionBase During(Action before, Action after, params ActionBase[] steps) => new TemporaryChange(before, after, steps);

        /// <summary>During these steps its body hits whomever it touches, as hard as the weapon does.</summary>
        public ActionBase Sprint([IdOf("Weapon_weapon")] int weapon, params ActionBase[] steps) =>
            During(() => Self.SprintWeaponID = weapon, () => Self.SprintWeaponID = 0, steps);

        /// <summary>Attacks faster or slower during these steps.</summary>
        /// <param name="beforeBlow">What is added to the speed of the clip before the blow.</param>
        /// <param name="afterBlow">What is added to the speed of the clip after the blow.</param>
        public ActionBase WithPace(float beforeBlow, float afterBlow, params ActionBase[] steps) =>
            During(() => ChangePace(beforeBlow, afterBlow), () => ChangePace(-beforeBlow, -afterBlow), steps);

        /// <summary>Does not turn to its target during these steps.</summary>
        public ActionBase Fixed(params ActionBase[] steps) =>
            During(() => Self.m_AttackCtrl?.SetCanRotate(false), () => Self.m_AttackCtrl?.SetCanRotate(true), steps);

        // Lists of steps, decided while the script is built
        public ActionBase[] Times(int count, Func<ActionBase> make) => [.. Enumerable.Range(0, Math.Max(0, count)).Select(_ => make())];

        /// <summary>These steps, or none if the condition is false.</summary>
        public ActionBase[] If(bool condition, params ActionBase[] steps) => condition ? steps : [];

        /// <summary>One of two lists by chance.</summary>
        public ActionBase[] Either(Func<ActionBase[]> first, Func<ActionBase[]> second) =>
            GameLogic.Random(0, 100) > 49 ? first() : second();

        /// <summary>One of several lists by chance. The script remembers its draws from round to round.</summary>
        /// <param name="maxInARow">How often in a row the same list may be drawn.</param>
        public ActionBase[] PickMove(int maxInARow, params Func<ActionBase[]>[] moves) =>
            PickMove(maxInARow, [.. moves.Select(static move => (1, move))]);

        /// <inheritdoc cref="PickMove(int, Func{ActionBase[]}[])"/>
        public ActionBase[] PickMove(int maxInARow, params (int Weight, Func<ActionBase[]> Move)[] moves) =>
            moves[script.PickMoveIndex(maxInARow, moves)].Move();

        private static float[] Ring(int count, float first) =>
            [.. Enumerable.Range(0, count).Select(i => first + 360f * i / count)];

        private void Shoot(EntityBase self, float[] headings, [IdOf("Weapon_weapon")] int weapon)
        {
            var muzzle = (self.m_Body?.LeftBullet ?? self.Transform).Position;
            foreach (var heading in headings)
                GameLogic.Release.Bullet.CreateBullet(self, weapon == 0 ? Weapon() : weapon, muzzle, heading);
        }

        private static void SprayShot(EntityBase self, [IdOf("Weapon_weapon")] int weapon)
        {
            var angle = (self.m_HatredTarget is { } target ? Utils.getAngle(target.position - self.position) : 0)
                + GameLogic.Random(-180, 180);
            GameLogic.Release.Bullet.CreateBullet(self, weapon, self.position + Utils.GetDirection(angle) * SprayDistance, angle);
        }

        private void ChangePace(float beforeBlow, float afterBlow)
        {
            Self.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.AttackPrev, beforeBlow);
            Self.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.AttackEnd, afterBlow);
        }
    }
}
