using Engine.Ui;
using Game.Save;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>While an event gives energy, shows beside a price how much of it a purchase brings.</summary>
/// <param name="layer">The layer of the window that explains it; -1 for its own.</param>
public sealed class EnergyTag(int layer = -1)
{
    private const string Energy = "[能量值]";

    private static readonly ushort[] events = [GameEvent.Glow, GameEvent.GlowOfTheDay, GameEvent.GlowTorches, GameEvent.GlowTorches2];

    private SceneObject? tag;

    /// <param name="rewards">What the purchase brings beside the goods; null hides the tag.</param>
    public void Show(SceneObject? parent, IEnumerable<DBCKeyValue>? rewards) =>
        Show(tag, parent, rewards?.FirstOrDefault(static reward => reward.KeyStr == Energy), made => tag = made, layer, 0);

    /// <param name="made">Called for a tag that had to be made.</param>
    public static void Show(SceneObject? tag, SceneObject? parent, DBCKeyValue? energy, Action<SceneObject>? made, int layer, float depth)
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

                Write(loaded, parent, energy, layer, depth);
                made?.Invoke(loaded);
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
                CommonNews.Explain(Currency.Energy);
            };
        if (tag.Find("Button/Num")?.GetComponent<Label>() is { } number)
            number.Text = energy.IntValue.ToString();
    }
}
