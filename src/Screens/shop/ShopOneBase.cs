namespace Screens.Shop;

/// <summary>A section of the shop. It fills itself at once, and its own view says how high it is.</summary>
public abstract class ShopOneBase : Component
{
    public RectTransform mRectTransform => (RectTransform)Transform;

    public void Init(int id) => OnInit(id);

    public void Deinit() => OnDeinit();

    public abstract void OnLanguageChange();

    /// <summary>Shows anew what depends on the server.</summary>
    public virtual void UpdateNet()
    {
    }

    /// <summary>Lets what was bought fly to the purse.</summary>
    public virtual void AddFlyCurrency(int index)
    {
    }

    protected abstract void OnInit(int id);

    protected virtual void OnDeinit()
    {
    }
}
