-- There is no store here: the stall of the game server stands in for it. It says what an order costs, and asks the player.
local Base = LuaInterfaces.BaseInterface

local STALL = 250
local PRICE = 1

-- count, price, name, product, code at the store, and for packs and offers: how they are renewed, their number, the kind, and what was chosen
local function Buy(count, price, name, product, code, renewal, gift, kind, choice)
  Base.SendNpcServiceCmd(STALL, PRICE, product, choice or count, renewal or -1, gift or -1, kind or -1, Base.CreateSdkOrderID())
end

On(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_CHARGE, Buy)
On(UI_EVENT_TYPE.UI_EVENT_FREE_PURCHASE_CHARGE, Buy)
