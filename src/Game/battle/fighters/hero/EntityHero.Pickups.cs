using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>What flies to the hero and into its pockets.</summary>
public partial class EntityHero
{
    private const int GoldEffect = 1200001;
    private const int HealEffect = 1200002;
    private const int BigEffect = 1200003;
    private const int CoinEffect = 1200004;
    private const int EquipEffect = 10007044;

    /// <summary>Skills and equipment count as one kind of food in <see cref="absorbTimes"/>.</summary>
    private const int BigPickups = 9999;

    private const float ShowInterval = 0.3f;

    /// <summary>A rain of coins shows and sounds only now and then.</summary>
    private readonly Dictionary<int, float> absorbTimes = [];

    private bool absorbs = true;

    /// <summary>The effect of each kind of food; most shine golden.</summary>
    public static int AbsorbEffect(int foodid) => foodid switch
    {
        1001 => HealEffect,
        >= 2001 and <= 2004 => CoinEffect,
        _ => GoldEffect,
    };

    public void SetAbsorb(bool enable)
    {
        absorbs = enable;
        Coin_Absorb?.SetActive(enable);
    }

    public float GetAbsorbTime(int foodid) => absorbTimes.GetValueOrDefault(foodid);

    public void UpdateAbsorbTime(int foodid) => absorbTimes[foodid] = Updater.AliveTime;

    /// <summary>Called when food has reached the hero.</summary>
    public void AbsorbFoods(FoodBase good)
    {
        if (good is FoodSkillBase && good.GetData() is int skill)
            GameLogic.Release.MapCreatorCtrl?.ShowDropSkill(skill);
        var isBig = good is FoodSkillBase or FoodEquipBase;
        var key = isBig ? BigPickups : good.FoodID;
        var shows = Updater.AliveTime - GetAbsorbTime(key) > ShowInterval;
        if (!isBig)
        {
            good.GetGoods(this);
            if (shows)
                PlayGetSound(good.m_Data);
        }

        if (!shows)
            return;
        PlayEffect(isBig ? BigEffect : AbsorbEffect(good.FoodID), true, null, true, null);
        UpdateAbsorbTime(key);
    }

    public void AbsorbEquips(EquipBase good)
    {
        good.GetGoods(this);
        PlayGetSound(good.m_Data);
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(EquipEffect) is not { Path: { } path })
        {
            Debug.LogErrorFormat("PlayEffect[{0}] is null.", EquipEffect);
            return;
        }

        GameLogic.EffectGet(path, effect =>
        {
            if (effect is null || m_Body?.EffectMask is not { } node)
                return;
            effect.Transform.SetParent(node, keepWorldPlace: false);
            effect.Transform.LocalPosition = Vector3.Zero;
            effect.Transform.LocalScale = Vector3.One;
        }, active: true);
    }

    private void PlayGetSound(Goods_food? row)
    {
        if (row?.GetSound > 0)
            SoundManager.Instance?.PlayAtPos(row.GetSound, position);
    }
}
