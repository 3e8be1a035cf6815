/*
 * Supplies the names of all that is tried for a second life, and the code that begins and ends
 * one. Live splits a name such as "effect 7" at its space, finds the first word in the dictionary
 * and calls Bring once with the number. The Bringer it gets back runs at the start of each life,
 * and the action which that returns runs when the life is over, unless the comparison has stopped
 * before. So what a method makes outside its lambda is shared by the lives of one thing, and what
 * it makes inside belongs to one life.
 */
using Engine;
using Game.Battle;
using TableTool;

namespace Lives;

/// <summary>What pools keep, by kind: all of each kind that the tables name, and how one of them comes and goes.</summary>
public static partial class SecondLives
{
    /// <summary>Somebody who stands still, and shoots with what he gets.</summary>
    private const int Turret = 3003;

    /// <summary>
    /// A key must not contain a space, as Live accepts exactly two words. The lists are functions
    /// because the tables can be read only after Begin; effects that share a path are tried once.
    /// </summary>
    private static readonly Dictionary<string, (Func<IEnumerable<int>> All, Func<int, Bringer> Bring)> kinds = new()
    {
        ["weapon"] = (static () => Tables.Weapon_weapon.GetAllBeans().Select(static row => row.WeaponID), Fire),
        ["effect"] = (static () => Tables.Fx_fx.GetAllBeans().Where(static row => row.Path is { Length: > 0 })
            .DistinctBy(static row => row.Path).Select(static row => row.FxID), Show),
        ["fighter"] = (static () => Tables.Character_Char.GetAllBeans()
            .Where(static row => (EntityType)row.TypeID is EntityType.Soldier or EntityType.Boss or EntityType.Tower)
            .Select(static row => row.CharID), Fight),
        ["thing"] = (static () => Tables.Goods_goods.GetAllBeans().Select(static row => row.GoodID), Stand),
        ["pickup"] = (static () => Enum.GetValues<FoodOneType>().Select(static kind => (int)kind), Drop),
    };

    private static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>Begins a life near the hero, and says how to end it if it does not end by itself.</summary>
    private delegate Action? Bringer(EntityHero hero);

    /// <summary>Everything that has a second life, by name.</summary>
    public static List<string> All()
    {
        // Loads the tables, which the lists below read.
        Begin();
        return [.. kinds.SelectMany(static kind => kind.Value.All().Select(id => $"{kind.Key} {id}"))];
    }

    private static Bringer Fire([IdOf("Weapon_weapon")] int weapon)
    {
        // Made before Live counts what is there, so the shooter itself does not keep a life from
        // ending.
        var shooter = Idle(0, 6);
        return hero =>
        {
            shooter.AddHatredTarget(hero);
            shooter.ChangeWeapon(weapon);
            shooter.m_Weapon?.Attack();
            return () => shooter.ChangeWeapon(0); // what is left of a long salvo is not fired
        };
    }

    private static Bringer Show([IdOf("Fx_fx")] int id)
    {
        var maker = Idle(2, 2);
        // Only the first life is specialized, and only later ones are compared: a setting that
        // stays on a reused area shows as a difference from a new one.
        var isFirst = true;
        return hero =>
        {
            var effect = GameLogic.PlayEffect(id, hero.position + System.Numerics.Vector3.UnitX);
            if (effect?.GetComponentInChildren<SkillAloneAttrGoodBase>(alsoInactive: true) is { } area)
            {
                area.Init(maker, 1, 0, 1);
                if (isFirst)
                    Specialize(area);
            }

            isFirst = false;
            return () => GameLogic.EffectCache(effect);
        };
    }

    /// <summary>What one maker wants of an area, the next one knows nothing of.</summary>
    private static void Specialize(SkillAloneAttrGoodBase area)
    {
        area.SetEnterAction(static _ => { });
        area.SetAttackAction(static _ => { });
        area.SetCheckTeam(false);
        area.SetEntityBeforehit(-5, force: true);
        area.SetInputDamage(5);
        (area as BulletTriggerCtrl)?.SetTriggerEntity(static _ => { }, static _ => { });
    }

    private static Bringer Fight([IdOf("Character_Char")] int character) => _ =>
    {
        Add(character, 0, 3);
        return GameLogic.Release.Entity.KillAllMonster;
    };

    private static Bringer Stand([IdOf("Goods_goods")] int id) => hero =>
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        // Live has already moved the hero to this life's place, so the cell differs from life to
        // life.
        var cell = map.GetRoomXY(hero.position + System.Numerics.Vector3.UnitX);
        map.CreateGood(id, cell.x, cell.y, static sceneObject =>
        {
            if (sceneObject.GetComponentInChildren<Goods2001>() is { } saw)
                saw.SetEndPosition(saw.Transform.LocalPosition + System.Numerics.Vector3.UnitX);
        });
        return map.ClearCurrentyGoods;
    };

    private static Bringer Drop(int kind) => hero =>
    {
        GameLogic.Release.Mode.CreateGoods(new(0, 0, 5), [new BattleDropData(FoodType.eGold, (FoodOneType)kind, 1)], 8);
        Tweens.New().Wait(2).Call(() => hero.SetAbsorb(true));
        // Otherwise the next life would begin with a hero who already absorbs.
        return () => hero.SetAbsorb(false);
    };

    private static EntityBase Idle(float x, float z)
    {
        // Without its AI it acts only when a Bringer tells it to.
        var idler = Add(Turret, x, z)!;
        ((EntityCallBase)idler).GetAI()?.DeInit();
        return idler;
    }

    private static EntityBase? Add([IdOf("Character_Char")] int character, float x, float z)
    {
        EntityBase? made = null;
        // The result comes through the callback, so it is null unless that has run before the call
        // returns.
        GameLogic.Release.MapCreatorCtrl.CreateEntityOneWorld(new() { entityid = character, x = x, y = z }, entity => made = entity);
        return made;
    }
}
