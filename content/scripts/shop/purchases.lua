-- There is no store here: a purchase is a test. The game server grants it and marks the order as one.
local Base = LuaInterfaces.BaseInterface

local TEST_STORE = 250
local BUY = 1

-- count, price, name, product, code at the store, and for gifts: how they are renewed, the gift, the kind of offer
local function Buy(count, price, name, product, code, renewal, gift, kind)
  print("A test purchase: " .. name)
  Base.SendNpcServiceCmd(TEST_STORE, BUY, product, count, renewal or -1, gift or -1, kind or -1, Base.CreateSdkOrderID())
end

On(UI_EVENT_TYPE.UI_EVENT_ACCOUNT_CHARGE, Buy)
On(UI_EVENT_TYPE.UI_EVENT_FREE_PURCHASE_CHARGE, Buy)
