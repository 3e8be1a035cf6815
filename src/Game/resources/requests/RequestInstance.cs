using Engine.Ui;
using Game.App;

namespace Com.Res;

public delegate void OnGetResource(int resID, object? resource, object? par);

public delegate void OnGetSprit(int resID, object? resource, object? par, Image? image, Sprite? defaultSprit);

/// <summary>Hears the answers to its requests.</summary>
public interface IResourceRequestObject
{
    /// <param name="type">What the request was made with.</param>
    void OnGetResource(int type, int resID, object? resource, object? par);
}

/// <summary>A request for the object of a resource. It is answered once, and the resource stays loaded until it is given back.</summary>
public class RequestInstance
{
    public OnGetResource? HandleFunc { get; init; }

    public IResourceRequestObject? HandleObject { get; init; }

    public int RequestType { get; init; }

    public object? Par { get; init; }

    /// <summary>Whether ClearAllRequest gives this request back.</summary>
    [ForScripts]
    public bool ClearOnLoad { get; init; } = true;

    /// <summary>What the request gets of a loaded resource: its main object, or a part of it.</summary>
    internal virtual object? Pick(ResourceInstance? resource, object? main) => main;

    internal virtual void HandleRequest(int resID, object? resource)
    {
        HandleFunc?.Invoke(resID, resource, Par);
        HandleObject?.OnGetResource(RequestType, resID, resource, Par);
    }
}

/// <summary>A request for a picture, out of an atlas or by itself.</summary>
public sealed class SpritRequestInstance : RequestInstance
{
    public SpriteInfo? SpritInfo { get; init; }

    public OnGetSprit? HandleFuncOther { get; init; }

    public Image? Image { get; init; }

    public Sprite? DefaultSprit { get; init; }

    internal override object? Pick(ResourceInstance? resource, object? main) =>
        SpritInfo?.spriteName is { } name ? resource?.GetSprite(name) : resource?.ResObj as Sprite;

    internal override void HandleRequest(int resID, object? resource)
    {
        HandleFuncOther?.Invoke(resID, resource, Par, Image, DefaultSprit);
        base.HandleRequest(resID, resource);
    }
}
