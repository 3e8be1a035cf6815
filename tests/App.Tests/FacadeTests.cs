/*
 * Checks the facade through which managers are found and messages are sent. Managers are
 * components of AppGameManager, kept under a name, and messages go through Controller to the views
 * registered for theirs. Listener stands in for such a view and keeps the text of what it hears.
 */
using Com.Core;
using Com.Interfaces;
using Com.Main;
using Com.Manager;

namespace App.Tests;

public sealed class FacadeTests : AppTest
{
    [Fact]
    public void The_first_manager_under_a_name_stays()
    {
        var facade = AppFacade.getInstance();
        facade.AddManager<ScenesManager>("maps");
        var first = facade.GetManager<ScenesManager>("maps");
        // Adding under a taken name returns the manager already there and makes no second
        // component.
        Assert.Same(first, facade.AddManager<ScenesManager>("maps"));
        Assert.Single(facade.AppGameManager.Components);
        facade.RemoveManager("maps");
        // The removed manager is looked at after one frame, when its destruction is complete.
        Run(1);
        Assert.True(first!.IsDestroyed);
        Assert.Null(facade.GetManager<ScenesManager>("maps"));
    }

    [Fact]
    public void The_managers_are_made_once()
    {
        var facade = AppFacade.getInstance();
        facade.StartUp();
        var count = facade.AppGameManager.Components.Length;
        facade.StartUp();
        Assert.Equal(count, facade.AppGameManager.Components.Length);
        Assert.NotNull(facade.GameMgr);
    }

    [Fact]
    public void A_message_without_a_command_goes_to_the_views_that_listen()
    {
        var view = new Listener();
        Controller.Instance.RegisterViewCommand(view, "news", "weather");
        // Removing one name leaves the other registered, so of the two messages only "news"
        // arrives.
        Controller.Instance.RemoveViewCommand(view, "weather");
        var facade = AppFacade.getInstance();
        facade.SendMessageCommand("news", 5);
        facade.SendMessageCommand("weather");
        Assert.Equal("Notification Name: news\nBody:5\nType:null", Assert.Single(view.Heard));
    }

    private sealed class Listener : IView
    {
        public List<string> Heard { get; } = [];

        public void OnMessage(IMessage message) => Heard.Add(message.ToString()!);
    }
}
