using Engine.Ui;
using Game.Save;
using Game.Services;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>Shows beside a price how much energy a purchase brings, while an event counts energy.</summary>
/// <param name="layer">The layer of the window that explains energy; -1 for its usual one.</param>
public sealed class EnergyTag(int layer = -1)
{
    private const string EnergyKey = "[能量值]";

    private static readonly ushort[] events = [GameEvent.Glow, GameEvent.GlowOfTheDay, GameEvent.GlowTorches, GameEvent.GlowTorches2];

    private SceneObject? tag;

    /// <summary>Shows the energy that is among some rewards.</summary>
    /// <param name="rewards">What the purchase brings besides the goods; null hides the tag.</param>
    public void Show(SceneObject? parent, IEnumerable<DBCKeyValue>? rewards) =>
        Show(tag, parent, rewards?.FirstOrDefault(static reward => reward.KeyStr == EnergyKey), newTag => tag = newTag, layer, depth: 0);

    /// <summary>Shows an amount of energy on a tag, which is created if there is none.</summary>
    /// <param name="onMade">Called with a tag that was created.</param>
    public static void Show(SceneObject? tag, SceneObject? parent, DBCKeyValue? energy, Action<SceneObject>? onMade, int layer, float depth)
    {
        if (!parent.Exists() || energy is null || !Array.Exists(events, static id => LocalSave.Instance.IsCarnivalOpen(id)))
        {
            if (tag.Exists())
                tag.SetActive(false);
        }
        else if (tag.Exists())
            Write(tag, parent, energy, layer, depth);
        else
            Singletons.Get<Templates>().Load("UIPanel/charui/NengLiangKuai", loaded =>
            {
                if (!parent.Exists())
                {
                    loaded.Destroy();
                    return;
                }

                UIAni.AddTo(loaded);
                Write(loaded, parent, energy, layer, depth);
                onMade?.Invoke(loaded);
            });
    }

    public static void Write(SceneObject tag, SceneObject parent, DBCKeyValue energy, int layer, float depth)
    {
        tag.SetActive(true);
        tag.Transform.SetParent(parent.Transform, keepWorldPlace: false);
        if (tag.Find("Button")?.GetComponent<Button>() is { } button)
            button.Click = () =>
            {
                Facade.Instance.RegisterProxy(new CurrencyInfoModuleProxy(new() { LayerNum = layer, PanelPosZ = depth }));
                CommonNews.ExplainCurrency(Currency.Energy);
            };
        SpriteManager.GetUICommonCurrency(Currency.TypeOf(Currency.Energy), tag.Find("Button/Icon")?.GetComponent<Image>());
        if (tag.Find("Button/Num")?.GetComponent<Label>() is { } number)
            number.Text = $"+{energy.IntValue}"; // it stands beside prices
    }
}
