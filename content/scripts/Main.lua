-- The flows that are easier to change than the game itself: server list, account, connection, purchases.
-- Each file listens to the events of its topic.
require "events"
require "timers"
require "login.servers"
require "login.account"
require "login.connection"
require "login.updates"
require "shop.purchases"
require "shop.videos"

-- The game calls it once, when everything is loaded.
function Main()
  print("The scripts run.")
end
